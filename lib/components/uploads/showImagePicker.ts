import {
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  type ImagePickerOptions,
} from 'expo-image-picker';
import { Platform } from 'react-native';
import { showAlert } from '../../data/services/alert';
import type { PickedFile } from '../../data/services/getData';
import { readFile } from '../../data/services/readFile';
import { cameraPermissionsMessages } from '../messages/alerts';
import { getLocalizedText } from '../messages/getLocalizedText';
import {
  chooseFromLibraryMessages,
  takePhotoMessages,
  youCanChooseOneImageMessages,
} from '../messages/labels';

const options: ImagePickerOptions = { mediaTypes: ['images'], quality: 0.7 };

async function takePhoto() {
  const { granted, canAskAgain } = await requestCameraPermissionsAsync();
  if (granted) return launchCameraAsync(options);
  console.info('Camera permission denied');
  // The phone no longer asks, so that nothing would seem to happen.
  if (!canAskAgain) {
    const { title, body } = getLocalizedText(cameraPermissionsMessages);
    showAlert({ title, message: body });
  }
  return undefined;
}

const chooseFromLibrary = () => launchImageLibraryAsync(options);

const askForSource = () =>
  new Promise<typeof takePhoto>((resolve) => {
    showAlert({
      title: getLocalizedText(youCanChooseOneImageMessages).body,
      buttons: [
        { text: getLocalizedText(takePhotoMessages).body, onPress: () => resolve(takePhoto) },
        {
          text: getLocalizedText(chooseFromLibraryMessages).body,
          onPress: () => resolve(chooseFromLibrary),
        },
      ],
    });
  });

/** Lets the user take a photo or choose a picture; nothing when they change their mind. */
export async function showImagePicker(): Promise<PickedFile | undefined> {
  // A browser's own dialog offers the camera where there is one.
  const open = Platform.OS === 'web' ? chooseFromLibrary : await askForSource();
  const picture = (await open())?.assets?.[0];
  if (!picture) return undefined;
  const { uri, fileName } = picture;
  // The picker itself gives all pictures as JPEGs, on which a transparent ground is black.
  const data = await readFile(picture);
  return { uri, data, filename: fileName || uri.slice(uri.lastIndexOf('/') + 1) };
}
