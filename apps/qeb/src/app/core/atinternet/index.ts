export * from './tag.actions';
export * from './tag.model';
export * from './tag.service';
export * from './tag.state';
