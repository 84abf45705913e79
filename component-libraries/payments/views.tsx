/*
 * Draws the pieces that the payment components share: a frame with the error on top, a waiting
 * sign, receipts, buttons and the row that names what will pay. None of them keeps state, so what
 * is shown follows from the props alone. Both buttons pass their presses through `Touchable`, and
 * `looks` holds the styles that other modules may use too.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text, View, type TextStyle } from 'react-native';
import { MaterialIcon } from '../shared/MaterialIcon';
import { TOUCH_SIZE, Touchable } from '../shared/Touchable';
import { formatAmount, type PaymentProps } from './paymentProps';
import type { PaymentSource } from './protocol';

export const GREY = '#666666';

/** What went wrong, above whatever a component shows. */
export const PaymentFrame = ({ error, children }: { error?: string; children: ReactNode }) => (
  <View style={styles.frame}>
    {error ? <StatusMessage message={error} /> : null}
    {children}
  </View>
);

/**
 * The alert role lets screen readers announce a failure that appears after a tap.
 */
const StatusMessage = ({ message }: { message: string }) => (
  <Text role="alert" style={styles.status}>
    {message}
  </Text>
);

export const Waiting = () => (
  <ActivityIndicator aria-label="Loading" color={GREY} style={styles.waiting} />
);

export interface Receipt {
  /** Only its last four digits are shown. */
  cardNumber?: string;
  /**
   * In units of the currency, unlike `latestInvoiceAmount`, which is in hundredths: 20 in dollars
   * is shown as $20.00.
   */
  amount: number;
  currency?: string;
}

/** Says that something has gone well. */
export const Confirmation = ({ heading, text }: { heading: string; text?: string }) => (
  <View role="status" style={[looks.box, styles.receipt]}>
    <MaterialIcon name="check-circle" size={32} color="#2e7d32" />
    <View style={styles.texts}>
      <Text style={looks.heading}>{heading}</Text>
      {text ? <Text style={looks.text}>{text}</Text> : null}
    </View>
  </View>
);

/**
 * The number may contain spaces, as only its end is cut out: "4242 4242 4242 4343" gives 4343.
 * Without a number the last group stays empty.
 */
export const SuccessMessage = ({ cardNumber = '', amount, currency }: Receipt) => (
  <Confirmation
    heading="Payment Successful!"
    text={`•••• •••• •••• ${cardNumber.slice(-4)} charged ${formatAmount(amount, currency)}`}
  />
);

interface ButtonProps {
  /**
   * May return a promise: the buttons wait for it and drop its result, so `Touchable` is never
   * handed a value that it could take for an outcome.
   */
  onPress: () => unknown;
  disabled?: boolean;
  children: string;
}

/**
 * While disabled, a spinner replaces the text. The label still carries the text, so the button
 * keeps its name for screen readers.
 */
export function PayButton({
  look = {},
  onPress,
  disabled,
  children,
}: ButtonProps & { look: PaymentProps['paybuttonbutton'] }) {
  const { backgroundColor = 'rgb(253, 215, 84)', color = '#000' } = look;
  return (
    <Touchable
      action={async () => void (await onPress())}
      disabled={disabled}
      label={children}
      style={[styles.pay, { backgroundColor }]}
    >
      {() =>
        disabled ? (
          <ActivityIndicator color={color} />
        ) : (
          <Text style={[styles.payText, { color }]}>{children}</Text>
        )
      }
    </Touchable>
  );
}

/**
 * The given style comes after the button's own and so wins where both set the same thing.
 */
export const TextButton = ({
  onPress,
  disabled,
  style,
  children,
}: ButtonProps & { style?: TextStyle }) => (
  <Touchable
    action={async () => void (await onPress())}
    disabled={disabled}
    style={styles.textButton}
  >
    <Text style={[styles.buttonText, style]}>{children}</Text>
  </Touchable>
);

/**
 * A card goes by its brand, a bank account by its bank: "Old Bank" with 6789 gives "Old Bank
 * ending in •••• 6789". The space before the digits does not break, so they stay on the line of
 * the dots.
 */
export const describeSource = ({ brand, bank_name: bank, last4 }: PaymentSource): string =>
  `${brand ?? bank} ending in ••••\u00a0${last4}`;

/** What will pay, and the way to choose something else. */
export const SourceRow = ({ text, ...button }: ButtonProps & { text: string }) => (
  <View style={looks.row}>
    <Text style={[looks.text, styles.texts]}>{text}</Text>
    <TextButton {...button} />
  </View>
);

export const looks = StyleSheet.create({
  label: { color: '#424242', fontSize: 14, fontWeight: '500' },
  heading: { color: '#212121', fontSize: 16, fontWeight: '700' },
  text: { color: '#424242', fontSize: 14, lineHeight: 20 },
  box: { backgroundColor: '#f4f4f4', borderRadius: 8, gap: 6, padding: 16 },
  row: {
    alignItems: 'center',
    borderColor: '#c6c6c6',
    borderRadius: 8,
    borderWidth: 1,
    flexDirection: 'row',
    minHeight: 48,
    paddingHorizontal: 12,
  },
});

/**
 * The fixed height of `pay` keeps the button's size when the spinner takes the place of the text,
 * and `textButton` is at least `TOUCH_SIZE` high although its letters are small.
 */
const styles = StyleSheet.create({
  frame: { gap: 10 },
  status: {
    backgroundColor: '#d30',
    borderRadius: 8,
    color: '#ffffff',
    fontSize: 14,
    fontWeight: '600',
    lineHeight: 20,
    padding: 12,
  },
  waiting: { height: 48 },
  receipt: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  texts: { flex: 1 },
  pay: { alignItems: 'center', borderRadius: 8, height: 48, justifyContent: 'center' },
  payText: { fontSize: 16, fontWeight: '700' },
  textButton: { alignItems: 'center', justifyContent: 'center', minHeight: TOUCH_SIZE },
  buttonText: {
    color: GREY,
    fontSize: 13,
    fontWeight: '600',
    letterSpacing: 0.5,
    textTransform: 'uppercase',
  },
});
