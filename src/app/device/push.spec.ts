import { Capacitor } from '@capacitor/core';
import { Push } from './push';

const phone = vi.hoisted(() => ({ topics: new Set<string>(), listeners: new Map<string, (event: object) => Promise<void>>() }));

vi.mock('@capacitor/push-notifications', () => ({
  PushNotifications: {
    addListener: (name: string, listener: () => Promise<void>) => phone.listeners.set(name, listener),
    requestPermissions: () => ({ receive: 'granted' }),
    removeAllDeliveredNotifications: () => Promise.reject(new Error()),
    register: () => phone.listeners.get('registration')!({ value: 'token' }),
    unregister: () => undefined,
  },
}));
vi.mock('@capacitor-community/fcm', () => ({
  FCM: {
    subscribeTo: async ({ topic }: { topic: string }) => phone.topics.add(topic),
    unsubscribeFrom: async ({ topic }: { topic: string }) => phone.topics.delete(topic),
  },
}));

afterEach(() => vi.restoreAllMocks());

it('asks nothing of an app that was built without Firebase', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  const send = vi.fn();
  await new Push().register(send);
  expect([phone.listeners.size, send.mock.calls.length]).toEqual([0, 0]);
});

it('hears what is said to everybody from when the server has the token until the sign-out', async () => {
  vi.spyOn(Capacitor, 'isPluginAvailable').mockImplementation(name => name === 'PushNotifications');
  vi.spyOn(console, 'error').mockReturnValue();
  const push = new Push();
  await vi.waitFor(() => expect(phone.listeners.size).toBe(3));
  await push.register(() => Promise.reject(new Error()));
  expect([...phone.topics]).toEqual([]);
  await push.register(() => Promise.resolve());
  expect([...phone.topics]).toEqual(['all']);
  await push.unregister();
  expect([...phone.topics]).toEqual([]);
});

it.each([
  [{ data: { pushType: 'TASK', body: 'In the data' } }, 'In the data'],
  [{ data: { pushType: 'TASK' }, body: 'Of its own' }, 'Of its own'],
])('finds the text of %j', async (notification, body) => {
  vi.spyOn(Capacitor, 'isPluginAvailable').mockReturnValue(true);
  phone.listeners.clear();
  const heard = vi.fn();
  new Push().received.subscribe(heard);
  await vi.waitFor(() => expect(phone.listeners.size).toBe(3));
  await phone.listeners.get('pushNotificationReceived')!(notification);
  await phone.listeners.get('pushNotificationActionPerformed')!({ notification });
  const payload = { pushType: 'TASK', body };
  expect(heard.mock.calls).toEqual([[{ ...payload, wasTapped: false }], [{ ...payload, wasTapped: true }]]);
});

it('takes nothing from an address that holds no notification', () => {
  history.replaceState(null, '', '/?push=x');
  const heard = vi.fn();
  new Push().received.subscribe(heard);
  expect([heard.mock.calls, location.search]).toEqual([[], '']);
});
