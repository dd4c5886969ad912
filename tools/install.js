// Installs what package-lock.json lists and node_modules lacks. Runs before the other scripts, so without any package
// and on whatever Node the machine has.
import { execSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const listed = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {});
const installed = listed('node_modules/.package-lock.json');
const missing = Object.entries(listed('package-lock.json')).some(
  ([path, { integrity, optional }]) => path && !optional && (installed[path]?.integrity !== integrity || !existsSync(path)),
);
if (missing) {
  console.log('Installing packages, about half a minute...');
  const command = existsSync('node_modules') ? 'npm install --no-save' : 'npm ci';
  execSync(`${command} --include=dev --no-audit`, { stdio: 'inherit' });
}
