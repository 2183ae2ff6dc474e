import { within } from '../../engine';
import { Http } from './Http';

/** A document beside the game server, by the address that the server has named. */
export const loadJson = async (address: string): Promise<any> =>
  JSON.parse(await within(Http.transport(address, { method: 'GET' })));
