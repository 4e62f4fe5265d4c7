export { prepare } from '../wondera.gallery';
export { WonderaStepsComponent as default } from './wondera-steps.component';
