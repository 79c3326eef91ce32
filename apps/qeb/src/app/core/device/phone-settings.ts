import { registerPlugin } from '@capacitor/core';
import type { AndroidSettings, IOSSettings, NativeSettingsPlugin } from 'capacitor-native-settings';
import { beginErrand } from './phone-errands';

/** Registered by name: importing the package would bundle its browser fallback too. */
const Settings = registerPlugin<NativeSettingsPlugin>('NativeSettings');

/** Opens a page of Android's settings; iOS lets applications open their own page only. */
export async function openPhoneSettings(android: `${AndroidSettings}`): Promise<void> {
  beginErrand();
  await Settings.open({ optionAndroid: android as AndroidSettings, optionIOS: 'app' as IOSSettings });
}
