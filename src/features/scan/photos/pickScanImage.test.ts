/*
 * Runs the pick from the source dialog to the last handler call, with the alert, the picker and
 * the upload mocked. Each test first queues the button that the collector presses, then sets up
 * what the picker answers, and checks which alert or which handler calls follow.
 */
import { showAlert } from '@/platform/alert';
import { imagePicker } from '@/platform/image-picker';
import { pickAndUploadScanImage, pickScanImage } from './pickScanImage';
import { uploadScanImage } from './uploadScanImage';

jest.mock('@/platform/alert', () => ({ showAlert: jest.fn() }));
jest.mock('@/platform/image-picker');
jest.mock('./uploadScanImage', () => ({ uploadScanImage: jest.fn() }));

const picker = jest.mocked(imagePicker);
const alert = jest.mocked(showAlert);
const photo = { uri: 'file:///picked/a.jpg' };

/**
 * Answers just the next alert, by pressing the button with this text. Later alerts reach the bare
 * mock, so nothing is pressed in them.
 */
const choose = (text: string) =>
  alert.mockImplementationOnce(({ buttons }) => buttons?.find((button) => button.text === text)?.onPress?.());

beforeEach(() => {
  // Drops the mocks' implementations too, including a queued press that was not used up, so the
  // defaults below have to come after it.
  jest.resetAllMocks();
  picker.requestLibraryPermission.mockResolvedValue({ granted: true, canAskAgain: true });
  picker.launchLibrary.mockResolvedValue({ canceled: false, assets: [photo] });
});

test.each([
  [true, ['Cancel']],
  [false, ['Cancel', 'Open settings']],
])('a refused camera (may ask again: %s) offers %j', async (canAskAgain, buttons) => {
  choose('Take a photo');
  picker.requestCameraPermission.mockResolvedValue({ granted: false, canAskAgain });
  expect(await pickScanImage()).toBeNull();
  // The last alert is the one about the permission; the first was the choice of source.
  expect(alert.mock.lastCall?.[0].buttons?.map(({ text }) => text)).toEqual(buttons);
  expect(picker.launchCamera).not.toHaveBeenCalled();
});

test('a camera that fails says so', async () => {
  choose('Take a photo');
  // The permission request itself fails here, before any launch, and is still reported as a camera
  // error.
  picker.requestCameraPermission.mockRejectedValue(new Error('In use'));
  expect(await pickScanImage()).toBeNull();
  expect(alert.mock.lastCall?.[0].title).toBe('Could not open the camera');
});

// The third column is the exact order of calls. A failed upload still ends with `false`, while a
// pick that fails or gives nothing never touches the uploading flag. The picker rejects with a
// bare string, yet the handler reads a `message`, so the safe call has to hand on an error object.
test.each([
  ['a photo is chosen', () => {}, ['picked', true, 'uploaded', false]],
  [
    'the upload fails',
    () => jest.mocked(uploadScanImage).mockRejectedValue(new Error('Lost')),
    ['picked', true, 'Lost', false],
  ],
  ['the picker fails', () => picker.launchLibrary.mockRejectedValue('No room'), ['No room']],
  ['nothing is chosen', () => picker.launchLibrary.mockResolvedValue({ canceled: false, assets: [] }), []],
  [
    'the library is refused',
    () => picker.requestLibraryPermission.mockResolvedValue({ granted: false, canAskAgain: true }),
    [],
  ],
])('what a screen hears when %s', async (_, arrange, expected) => {
  choose('Choose from gallery');
  arrange();
  const heard: unknown[] = [];
  await pickAndUploadScanImage({
    onPicked: () => heard.push('picked'),
    onUploaded: () => heard.push('uploaded'),
    onError: (error) => heard.push((error as Error).message),
    setUploading: (isUploading) => heard.push(isUploading),
  });
  expect(heard).toEqual(expected);
});
