import { NgModule } from '@angular/core';
import { UploadProviderService } from './upload-provider.impl';
import { UploadRoutingModule } from './upload-routing.module';
import { UPLOAD_PROVIDER } from './upload.provider';
import { UploadResolver } from './upload.resolver';

/** The documents that a pending request waits for. */
@NgModule({
  imports: [UploadRoutingModule],
  providers: [UploadResolver, { provide: UPLOAD_PROVIDER, useClass: UploadProviderService }],
})
export class UploadModule {}
