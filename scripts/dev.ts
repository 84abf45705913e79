import { spawn } from 'node:child_process';

/** Runs the services beside Expo's development server, which reloads what changes. */
const { PORT = '8080' } = process.env;

spawn('npx', ['expo', 'start', '--web'], {
  stdio: 'inherit',
  env: { ...process.env, EXPO_PUBLIC_SERVICES_URL: `http://localhost:${PORT}` },
});
void import('../services/start');
