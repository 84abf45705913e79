import { Share } from 'react-native';

/** Offers a text to the user's other apps. The phone always can, so that the answer is false. */
export async function share(text: string): Promise<boolean> {
  await Share.share({ message: text });
  return false;
}
