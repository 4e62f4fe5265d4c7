import type { AppConfig } from '../../../../config/schema';

export type ShareChannel = 'FB' | 'TW' | 'WA';

type Addresses = Pick<AppConfig, 'urlApiWA' | 'urlWebWA' | 'urlWebFB' | 'urlApiTwitter'>;

interface Channel {
  /** The name of its pop-up window. */
  name: string;
  /** The window is centred as if it were this large. */
  width: number;
  height: number;
  /** Requested instead of `width` and of `height`. */
  asks?: string;
  /** `link` is encoded already. */
  address(link: string, addresses: Addresses, isMobile: boolean): string;
}

const greeting = encodeURIComponent('*Navira Skyvale*\nTrack My Flight\n\n');

const channels: Record<ShareChannel, Channel> = {
  FB: { name: 'Facebook', width: 500, height: 500, address: (link, { urlWebFB }) => urlWebFB + link },
  TW: {
    name: 'Twitter',
    width: 300,
    height: 400,
    address: (link, { urlApiTwitter }) => `${urlApiTwitter}&url=${link}`,
  },
  WA: {
    name: 'WhatsApp',
    width: 500,
    height: 500,
    asks: encodeURIComponent('100%'),
    address: (link, { urlApiWA, urlWebWA }, isMobile) => (isMobile ? urlApiWA : urlWebWA) + greeting + link,
  },
};

/** Returns an absolute link, as it is opened elsewhere: the setting may be a path on the app's server. */
export function trackingLink(urlShareTracking: string, paramCode: string, origin: string): string {
  return new URL(urlShareTracking + encodeURIComponent(paramCode), origin).href;
}

export function shareAddress(
  channel: ShareChannel,
  link: string,
  addresses: Addresses,
  isMobile: boolean,
): string {
  return channels[channel].address(encodeURIComponent(link), addresses, isMobile);
}

/** The name and the features of a channel's window, in the middle of the app's. */
export function popUp(
  channel: ShareChannel,
  { innerWidth, innerHeight }: Pick<Window, 'innerWidth' | 'innerHeight'>,
): [name: string, features: string] {
  const { name, width, height, asks } = channels[channel];
  const size = `width=${asks ?? width},height=${asks ?? height}`;
  const place = `top=${(innerHeight - height) / 2},left=${(innerWidth - width) / 2}`;
  return [name, `toolbar=0,status=0,resizable=yes,${size},${place}`];
}
