/*
 * Draws an upload object over a store and follows a pick from the tap to the value of its input.
 * The pickers, the file reader and the service are faked, while the upload hook and its messages
 * run as they are. A test prepares the answers of the picker, and of the service where one is
 * reached, before it presses; then it looks at the last alert or at the input.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getDocumentAsync } from 'expo-document-picker';
import {
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { Alert, type AlertButton } from 'react-native';
import { changeValue, getValue } from '../../data/slices/formInputs';
import { createSituation } from '../../data/testing/evaluation';
import { fakeService, Refusal } from '../../data/testing/fakeService';
import { dataLimit, objectTypes } from '../../platformConstants';
import type { UploadAttributes, UploadObject } from '../../types';
import { drawObject } from '../testing/drawObject';

// The real icon redraws when its font has come, at any time.
jest.mock('@expo/vector-icons/MaterialIcons', () => 'Icon');
jest.mock('expo-image-picker');
jest.mock('expo-document-picker');
// Every file reads as the same contents, so the body of the upload request can be foreseen.
jest.mock('../../data/services/readFile', () => ({ readFile: async () => 'ZmlsZQ==' }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const createUpload = (type: UploadObject['type'], more = {}): UploadObject => ({
  id: 'upload',
  type,
  attributes: { x: 0, y: 0, width: 300, height: 200, ...more },
});

const picture = { uri: 'file:///cache/cat.png', fileName: null };
const uploaded = { url: 'a1.png', filename: 'cat.png', size: 4 };

const alert = jest.spyOn(Alert, 'alert').mockImplementation();
/**
 * Presses a button of the latest alert by its text. A text that is not there presses nothing, and
 * whoever waits for the answer goes on waiting.
 */
const answerAlert = (text: string) => {
  const buttons = alert.mock.lastCall?.[2] as AlertButton[];
  buttons.find((button) => button.text === text)?.onPress?.();
};

function drawUpload(type: UploadObject['type'], more?: Partial<UploadAttributes>) {
  const { store } = createSituation();
  drawObject(createUpload(type, more), store);
  return { store, getUpload: () => getValue(store.getState(), 'upload') };
}

/**
 * Outside the browser the source is asked for first, so the press only brings up the alert, and
 * the library opens with the answer. The async act lets the promises behind it settle.
 */
async function pickPicture() {
  jest
    .mocked(launchImageLibraryAsync)
    .mockResolvedValue({ canceled: false, assets: [picture] } as never);
  fireEvent.press(screen.getByRole('button'));
  await act(async () => answerAlert('Choose From Library'));
}

test('a picked picture shows at once, and is an image value when it has arrived', async () => {
  // A promise runs its function at once, so arrive already holds the real resolve when the service
  // is asked, and the upload stays on its way until the test ends it.
  let arrive: (answer: unknown) => void = () => undefined;
  const answer = new Promise((resolve) => (arrive = resolve));
  const service = fakeService({ 'POST /uploads': () => answer });
  const { getUpload } = drawUpload(objectTypes.IMAGE_UPLOAD);

  await pickPicture();
  expect(getUpload()).toMatchObject({ _pending: true, preview: picture.uri });
  expect(screen.getByRole('button')).toBeBusy();
  expect(service.requests[0]?.body).toEqual({ filename: 'cat.png', data: 'ZmlsZQ==' });
  await act(async () => arrive(uploaded));
  expect(getUpload()).toEqual(uploaded);
});

test('a failed upload is told, and leaves the picture from before', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  fakeService({ 'POST /uploads': () => new Refusal(401, 'Log in first') });
  const { store, getUpload } = drawUpload(objectTypes.IMAGE_UPLOAD);
  // There must be a picture from before, or a restored value could not be told from an input that
  // was never filled.
  act(() => void store.dispatch(changeValue('upload', uploaded)));

  await pickPicture();
  await waitFor(() => expect(alert.mock.lastCall?.[0]).toBe('Upload Failed'));
  expect(alert.mock.lastCall?.[1]).toBe('Log in first');
  // toBe asks for the very object put in above, not for an equal one.
  expect(getUpload()).toBe(uploaded);
});

test('a picker that fails says itself what is wrong', async () => {
  console.warn = jest.fn();
  // The failure comes before there is a file, so it goes through tellFailedPick with its plain
  // title, and no upload begins.
  jest.mocked(getDocumentAsync).mockRejectedValue(new Error('There is no app for files.'));
  drawUpload(objectTypes.FILE_UPLOAD);
  await act(async () => fireEvent.press(screen.getByText('Choose File')));
  expect(alert.mock.lastCall?.slice(0, 2)).toEqual(['Error', 'There is no app for files.']);
});

test('a photo is taken only with permission; where the phone no longer asks, the user is told', async () => {
  fakeService({ 'POST /uploads': () => uploaded });
  jest.mocked(launchCameraAsync).mockResolvedValue({ canceled: false, assets: [picture] } as never);
  drawUpload(objectTypes.IMAGE_UPLOAD, { imageUploadType: 'fullWidth' });
  jest.spyOn(console, 'info').mockImplementation();
  const takePhoto = async (granted: boolean) => {
    // canAskAgain matters only after a refusal: with granted true the camera opens before it is
    // looked at.
    const permission = { granted, canAskAgain: false };
    jest.mocked(requestCameraPermissionsAsync).mockResolvedValue(permission as never);
    fireEvent.press(screen.getByText('Choose Photo'));
    await act(async () => answerAlert('Take Photo'));
  };

  await takePhoto(false);
  expect(alert.mock.lastCall?.[0]).toBe('Camera Access Denied');
  expect(launchCameraAsync).not.toHaveBeenCalled();
  await takePhoto(true);
  expect(await screen.findByText('Change Photo')).toBeVisible();
});

// The limit itself is already too large: dataLimit - 1 is uploaded, dataLimit is not.
test.each([
  ['just under the limit', dataLimit - 1, { url: 'b2.pdf', filename: 'cv.pdf' }],
  ['at the limit', dataLimit, undefined],
])('a file %s', async (_, size, value) => {
  fakeService({ 'POST /uploads': () => ({ url: 'b2.pdf', filename: 'cv.pdf' }) });
  const file = { name: 'cv.pdf', uri: 'file:///cv.pdf', size, lastModified: 0 };
  jest.mocked(getDocumentAsync).mockResolvedValue({ canceled: false, assets: [file] });
  const { getUpload } = drawUpload(objectTypes.FILE_UPLOAD);

  await act(async () => fireEvent.press(screen.getByText('Choose File')));
  await waitFor(() => expect(getUpload()).toEqual(value));
  if (value) {
    fireEvent.press(screen.getByText('Remove'));
    // Removing writes null, whereas an input never filled is undefined.
    expect(getUpload()).toBeNull();
  } else {
    expect(alert.mock.lastCall?.[0]).toBe('File Too Large');
  }
});
