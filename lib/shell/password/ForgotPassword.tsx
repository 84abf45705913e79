/*
 * Shows a form for an e-mail address and, once the service has accepted the request, a
 * confirmation in its place. The status leads from editing to sending, then to sent or, after a
 * failure, back to editing with the typed address kept. Both the button and the keyboard's submit
 * key run the same submit function, and both ways out navigate back.
 */
import { validate as validateEmail } from 'email-validator';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useRuntime } from '../../context';
import { request } from '../../data/protocol/request';
import { NAVIGATION_BACK } from '../../platformConstants';
import { Field, MainButton, PasswordScreen, PlainButton } from './PasswordScreen';

/** Has the service send a temporary password to the user's e-mail address. */
export function ForgotPassword() {
  const { getApp, getBaseURL, navigate } = useRuntime();
  const [email, setEmail] = useState('');
  const [error, setError] = useState('');
  const [status, setStatus] = useState<'editing' | 'sending' | 'sent'>('editing');
  const goBack = () => navigate({ target: NAVIGATION_BACK });

  const type = (typed: string) => {
    // Keyboards put a space behind a suggested address.
    const text = typed.trim();
    setEmail(text);
    // The message stays while the address is still incomplete and goes away with the keystroke
    // that makes it valid.
    if (validateEmail(text)) setError('');
  };
  const submit = async () => {
    // A busy button takes no presses, but the keyboard's submit key still ends up here.
    if (status === 'sending') return;
    if (!validateEmail(email)) {
      setError(`Please enter a valid email address ${email}`);
      return;
    }
    // Emptied before sending, so that the same failure a second time is a change of the text
    // again.
    setError('');
    setStatus('sending');
    const { datasources, name } = getApp();
    const url = `${getBaseURL()}/databases/${Object.keys(datasources)[0]}/sessions/forgot_password`;
    try {
      // The user is not signed in here: the request carries no token, just the address and the
      // app's name.
      await request(null, url, 'post', { email, appName: name });
      setStatus('sent');
    } catch {
      setStatus('editing');
      setError('An error occurred, please try again');
    }
  };

  if (status === 'sent') {
    const text = (
      <>
        We sent an email to <Text style={styles.email}>{email}</Text> with a temporary password and
        instructions on how to reset your password.
      </>
    );
    return (
      <PasswordScreen title="An email is on its way!" text={text}>
        <MainButton label="Awesome" onPress={goBack} />
      </PasswordScreen>
    );
  }
  return (
    <PasswordScreen
      title="Password Reset"
      text="Enter your email address and we'll send you instructions on how to reset your password."
    >
      <Field
        label="Email"
        error={error}
        value={email}
        onChangeText={type}
        onSubmitEditing={submit}
        placeholder="Enter email..."
        keyboardType="email-address"
        autoComplete="email"
      />
      <MainButton label="Submit" onPress={submit} busy={status === 'sending'} />
      <PlainButton label="Cancel" onPress={goBack} />
    </PasswordScreen>
  );
}

const styles = StyleSheet.create({ email: { fontWeight: '700' } });
