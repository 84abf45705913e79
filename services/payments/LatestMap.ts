/** Enough for a stand-in. */
const MOST = 5000;

/** A cache: it forgets what was set longest ago, as guests add to what payments keep. */
export class LatestMap<Value> extends Map<string, Value> {
  override set(key: string, value: Value): this {
    this.delete(key);
    const [oldest = key] = this.keys();
    if (this.size >= MOST) this.delete(oldest);
    return super.set(key, value);
  }
}
