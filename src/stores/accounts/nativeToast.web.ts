export { toastInfo as nativeToast } from 'kovan-state/toast';
