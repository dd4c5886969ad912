import { spawn } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';

// The app on PORT, the stand-in for its server on the next one; both follow changes of their files.
const port = Number(process.env.PORT || 4200);
const proxy = '.angular/proxy.json';
mkdirSync('.angular', { recursive: true });
writeFileSync(proxy, JSON.stringify({ '^/+(api|MobileAppPG|documents|uploads|pictures|privacy-policy|t-popup|member-guide|page.css|media|learn|tree/|training/)\\b': { target: `http://127.0.0.1:${port + 1}` } }));

const start = (args: string[], env = {}) => spawn(process.execPath, args, { stdio: 'inherit', env: { ...process.env, ...env } });
const both = [
  start(['--watch-preserve-output', '--watch', 'backoffice/main.ts'], { PORT: port + 1 }),
  start(['node_modules/@angular/cli/bin/ng.js', 'serve', `--port=${port}`, `--proxy-config=${proxy}`]),
];
const stop = () => both.forEach((child) => child.kill());
process.once('SIGTERM', stop);
for (const one of both) one.on('exit', stop);
