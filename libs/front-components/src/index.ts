export * from './lib/glossim/glossim-provider.impl';
export * from './lib/glossim/glossim.actions';
export * from './lib/glossim/glossim.config';
export * from './lib/glossim/glossim.model';
export * from './lib/glossim/glossim.module';
export * from './lib/glossim/glossim.provider';
export * from './lib/glossim/glossim.state';
