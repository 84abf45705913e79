export type DiagnosticInfo = Record<string, string | number | undefined>;

/** A browser tells nothing of the phone that it runs on. */
export const getAndroidDiagnosticInfo = (): DiagnosticInfo => ({});
