import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';

/** A secret that is made once and kept for its owner alone. Its file holds it whole, or is not there. */
export function keepSecret(file: string, make: () => Buffer): Buffer {
  const kept = existsSync(file) ? readFileSync(file) : Buffer.of();
  if (kept.length > 0) return kept;
  const made = make();
  const draft = `${file}.new`;
  writeFileSync(draft, made, { mode: 0o600, flush: true });
  renameSync(draft, file);
  return made;
}
