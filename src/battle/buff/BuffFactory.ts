/*
 * Turns a request into a running effect: it checks the id for its kind, fetches the row for the
 * given levels and starts the new object, which joins its bearer or the field by itself.
 */
import { BUFF_ASSORT } from '../enums';
import { problem } from '../problem';
import { buffRow, debuffRow } from '../rows';
import type { BuffCreateInfo } from '../types';
import { BBuff } from './BBuff';
import { BDebuff } from './BDebuff';
import { isKnownEffect } from './ids';

/** The only way in which an effect begins. Every kind that is no buff is harmful. */
export const BuffFactory = {
  createBuff(info: BuffCreateInfo): void {
    const { buffId, buffArr } = info;
    const isBuff = info.buffType === BUFF_ASSORT.BUFF;
    if (!isKnownEffect(buffId, isBuff ? BUFF_ASSORT.BUFF : BUFF_ASSORT.DEBUFF)) {
      problem(`${isBuff ? 'buffid' : 'debuffid'} ${buffId} 缺失了`);
      return;
    }
    if (isBuff) {
      const row = buffRow(buffId, buffArr);
      if (row) new BBuff(info, row).start();
    } else {
      const row = debuffRow(buffId, buffArr);
      // Starting is a separate step because it already uses fields that are set only after the
      // base constructor has returned.
      if (row) new BDebuff(info, row).start();
    }
  },
};
