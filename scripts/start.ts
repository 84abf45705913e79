import { buildWeb } from './buildWeb';

buildWeb();
void import('../services/start');
