/*
 * Runs `ProfilePictureStore.edit` on a simulated phone, from the choice of a source to the upload.
 * The phone's plugin calls, `fetch` and the overlays give prepared answers, and `edit` below sums
 * up what came of them: the result, the choosers opened, the alerts and the files sent.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { usePhone } from '../../../testing/phone';
import { provideAnyPage } from '../../../testing/visitor';
import { AccountService } from '../../api/account.service';
import { clock } from '../../core/dates/clock';
import { Overlays } from '../../core/overlays/overlays.service';
import { provideCore } from '../../core/provide-core';
import { ProfilePictureStore } from './profile-picture.store';

describe('a new picture on a phone', () => {
  const phone = usePhone();
  const sari = { userName: 'sari', imgProfilePict: '' };
  const photo = { uri: 'file:///photo.jpg' };
  // Returns a function, so the rejected promise arises only when the plugin is called and isn't
  // reported as unhandled before.
  const fails = (code: string) => () => Promise.reject(Object.assign(new Error(), { code }));

  beforeEach(() => {
    // The seven milliseconds end up in the name of the upload, as `sari7.png`.
    clock.set('2027-03-01T02:00:00.007Z');
    vi.spyOn(URL, 'createObjectURL').mockReturnValue('blob:new');
    // Only the cropped file can be read. Its four bytes, 'jpeg', show up as the size of the
    // upload.
    vi.spyOn(globalThis, 'fetch').mockImplementation((address) =>
      Promise.resolve(new Response('jpeg', { status: address === '/cropped.jpg' ? 200 : 404 })),
    );
  });
  afterEach(() => {
    clock.reset();
    vi.restoreAllMocks();
  });

  async function edit(source: string, answers: object) {
    // The answers of a test come last and so replace the defaults of a smooth run.
    Object.assign(phone().answers, {
      'Camera.takePhoto': photo,
      'Camera.chooseFromGallery': { results: [photo] },
      'Camera.editURIPhoto': { webPath: '/cropped.jpg' },
      ...answers,
    });
    TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage(), ProfilePictureStore] });
    const overlays = TestBed.inject(Overlays);
    vi.spyOn(overlays, 'sheet').mockResolvedValue({ role: 'confirm', data: source });
    const alert = vi.spyOn(overlays, 'alert').mockResolvedValue(undefined);
    const upload = vi.spyOn(TestBed.inject(AccountService), 'updateProfilePict').mockReturnValue(of({}));
    const chooser = vi.fn();
    const store = TestBed.inject(ProfilePictureStore);
    // Asks twice at once, as a double tap would. The counts then show that the second call opened
    // and uploaded nothing.
    const [isUploaded] = await Promise.all([store.edit(sari, chooser), store.edit(sari, chooser)]);
    return {
      isUploaded,
      choosers: chooser.mock.calls.length,
      alerts: alert.mock.calls.map(([{ message }]) => message),
      files: upload.mock.calls
        .map(([form]) => form.get('Image') as File)
        .map(({ name, type, size }) => `${name} ${type} ${size}`),
    };
  }

  const nothing = { isUploaded: false, choosers: 0, alerts: [], files: [] };
  // The type is image/png although the content is 'jpeg', because `uploadForm` labels each picture
  // so.
  const uploaded = { ...nothing, isUploaded: true, files: ['sari7.png image/png 4'] };

  // The limit lies above 8.0: '8.0.0' parses to 8, which isn't greater than 8, while '8.1' leads
  // to the file chooser. There `edit` resolves to false, since no file has arrived yet. On iOS the
  // version doesn't matter.
  it.each([
    ['camera', 'android', '14', uploaded],
    ['gallery', 'android', '8.0.0', uploaded],
    ['gallery', 'android', '8.1', { ...nothing, choosers: 1 }],
    ['gallery', 'ios', '17.2', uploaded],
  ] as const)('comes once from the %s on %s %s', async (source, system, osVersion, outcome) => {
    phone().system = system;
    expect(await edit(source, { 'Device.getInfo': { osVersion } })).toEqual(outcome);
  });

  // Calling off is the member's own choice and stays silent, whereas a failure raises one alert.
  // Nothing is uploaded in either case.
  it.each([
    ['the camera is called off', 'takePhoto', fails('OS-PLUG-CAMR-0006'), []],
    [
      'the picture has no file',
      'takePhoto',
      fails('OS-PLUG-CAMR-0021'),
      ['Image content error, please choose another image'],
    ],
    ['the crop is called off', 'editURIPhoto', fails('OS-PLUG-CAMR-0013'), []],
    ['the crop fails', 'editURIPhoto', fails('OS-PLUG-CAMR-0009'), ['Error occurred on cropping']],
    ['the crop is gone', 'editURIPhoto', { webPath: '/gone.jpg' }, ['Error read buffer']],
  ])('is not uploaded when %s', async (_, call, answer, alerts) => {
    expect(await edit('camera', { [`Camera.${call}`]: answer })).toEqual({ ...nothing, alerts });
  });
});
