import { InjectionToken } from '@angular/core';
import type { UploadProviderService } from './upload-provider.impl';

export const UPLOAD_PROVIDER = new InjectionToken<UploadProviderService>('UPLOAD_PROVIDER');
