/** A browser brings the formats of every language and time zone itself. */
export function installLocale(): void {}
