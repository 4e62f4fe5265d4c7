export { ListNationComponent as default } from './list-nation.component';
