import { buildWeb } from './buildWeb';

buildWeb(process.env.APP_DEFINITION);
void import('../services/start');
