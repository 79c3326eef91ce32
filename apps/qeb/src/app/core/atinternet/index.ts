export * from './tag.action';
export * from './tag.model';
export * from './tag.service';
export * from './tag.state';
