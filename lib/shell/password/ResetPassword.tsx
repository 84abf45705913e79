/*
 * Takes a new password and sends it for the user whose id is in the current auth token. Mounting
 * clears the temporary login flag in the store, whether or not a password is set afterwards.
 * Success navigates back; a failure leaves the user on the form with the message and the typed
 * password.
 */
import { useEffect, useState } from 'react';
import { useRuntime } from '../../context';
import { getErrorMessage } from '../../data/protocol/failures';
import { insist, openSender } from '../../data/protocol/request';
import { getPayload } from '../../data/protocol/tokens';
import { getAuthToken, setTemporaryLoginStatus } from '../../data/slices/auth';
import { NAVIGATION_BACK } from '../../platformConstants';
import { Field, MainButton, PasswordScreen } from './PasswordScreen';

/** Asks a user who came in with a temporary password for a lasting one. */
export function ResetPassword() {
  const { getApp, getBaseURL, getStore, navigate } = useRuntime();
  // The store is read at the time of submitting and not subscribed to, so changes in it do not
  // redraw the form.
  const store = getStore();
  const [password, setPassword] = useState('');
  const [error, setError] = useState('');
  const [isSubmitting, setIsSubmitting] = useState(false);

  // Seen once: the navigator need not open this screen again.
  useEffect(() => void store.dispatch(setTemporaryLoginStatus(false)), [store]);

  const submit = async () => {
    if (isSubmitting) return;
    // Emptiness is all that is checked here; a refusal by the service shows up as the error text
    // below.
    if (!password) {
      setError('Passwords can not be empty');
      return;
    }
    setError('');
    setIsSubmitting(true);
    const { datasources, name } = getApp();
    const datasourceId = Object.keys(datasources)[0] ?? '';
    // A token whose payload is { userId: 7 } gives 7. Without a payload the id is undefined.
    const id = getPayload(getAuthToken(store.getState(), datasourceId))?.userId;
    const url = `${getBaseURL()}/databases/${datasourceId}/sessions/reset_password`;
    try {
      // Set twice, it is the same password.
      await insist(openSender(datasourceId))(url, 'post', { appName: name, id, password });
      navigate({ target: NAVIGATION_BACK });
    } catch (failure) {
      // The message of the failure comes first, and the general sentence stands in when there is
      // none.
      setError(getErrorMessage(failure) || 'An error occurred, please try again');
    }
    // Reached after success and failure alike, so the button can be pressed again.
    setIsSubmitting(false);
  };
  return (
    <PasswordScreen
      title="Create New Password"
      text="You've successfully logged in with your temporary password. Please create a new permanent password for your account."
    >
      <Field
        label="New Password"
        error={error}
        value={password}
        onChangeText={setPassword}
        onSubmitEditing={submit}
        placeholder="Enter new password..."
        secureTextEntry
        autoComplete="new-password"
      />
      <MainButton label="Submit" onPress={submit} busy={isSubmitting} />
    </PasswordScreen>
  );
}
