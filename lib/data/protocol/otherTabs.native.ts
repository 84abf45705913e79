// A phone runs the app once.

export const watchTabs = () => () => undefined;

export const runAlone = (_name: string, task: () => Promise<void>): Promise<void> => task();
