/*
 * Shows the guests' gallery page again, but with the members' home provided.
 */
import { memberQuickbookHome, provideQuickbookHome } from './home/quickbook-home';

export { default } from './quick-book.gallery';
export const providers = [provideQuickbookHome(memberQuickbookHome)];
export const visitor = 'member';
