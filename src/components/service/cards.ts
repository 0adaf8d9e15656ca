// One bundle for all of them: they are small and come together.
export { ApplyApprovedCard } from './ApplyApprovedCard';
export { DemoVenueTip } from './DemoVenueTip';
export { ImportFailedServiceCard } from './ImportFailedServiceCard';
export { ServiceQrDialogCard } from './ServiceQrDialogCard';
export { ServiceQrSaveSheet } from './ServiceQrSaveSheet';
