// One bundle for the contents of all `CompositeDialogs`: they are small and load together.
export { ApplyApprovedCard } from './ApplyApprovedCard';
export { DemoVenueTip } from './DemoVenueTip';
export { ImportFailedServiceCard } from './ImportFailedServiceCard';
export { ServiceQrDialogCard } from './ServiceQrDialogCard';
export { ServiceQrSaveSheet } from './ServiceQrSaveSheet';
