export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?(): void;
}

/** A message that the user has to close. Without buttons it gets a single one for that. */
export interface AlertContent {
  title: string;
  message?: string;
  buttons?: AlertButton[];
}

let present: (alert: AlertContent) => void = () => undefined;

/** Names what draws alerts in a browser, which has none that fit the app. */
export function setAlertPresenter(presenter: (alert: AlertContent) => void): void {
  present = presenter;
}

export const showAlert = (alert: AlertContent): void => present(alert);
