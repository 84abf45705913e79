/** The app is drawn under the bars of the system, and keeps so much of the screen free for them. */
export const systemBars = { top: 40, bottom: 48 };
