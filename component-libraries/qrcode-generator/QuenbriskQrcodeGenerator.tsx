import { StyleSheet, View } from 'react-native';
import QRCode from 'react-native-qrcode-svg';
import type { ImageValue } from '../props';

interface QrcodeProps {
  text?: string;
  /** Colour of the dark squares. */
  fontcolor?: string;
  bgcolor?: string;
  logo?: ImageValue;
  logosize?: number;
  _width?: number;
}

/** The square code that phones read a text from, with a logo in its middle where there is one. */
export function QuenbriskQrcodeGenerator(props: QrcodeProps) {
  const { text, fontcolor = '#000', bgcolor = '#fff', logo, logosize, _width: size = 200 } = props;
  const uri = typeof logo === 'object' ? logo.uri : logo;
  // A code of nothing does not exist; the text may still be loading.
  if (!text) return <View style={{ height: size }} />;
  return (
    <View style={styles.box} accessible role="img" aria-label="QR code">
      <QRCode
        value={text}
        color={fontcolor}
        backgroundColor={bgcolor}
        size={size}
        logo={typeof uri === 'string' ? { uri } : uri}
        logoSize={logosize}
        logoBackgroundColor="transparent"
      />
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
