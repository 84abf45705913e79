import { spawn } from 'node:child_process';

/** Runs the services beside Expo's development server, which reloads what changes. */
const { PORT = '8080' } = process.env;

const expo = spawn(process.execPath, ['node_modules/expo/bin/cli', 'start', '--web'], {
  stdio: 'inherit',
  env: { ...process.env, EXPO_PUBLIC_SERVICES_URL: `http://localhost:${PORT}` },
});
// Neither is of use without the other.
expo.on('exit', () => process.kill(process.pid, 'SIGTERM'));
process.on('exit', () => expo.kill());

console.log(`The services take port ${PORT}. The page that reloads is at the address Expo names.`);
void import('../services/start');
