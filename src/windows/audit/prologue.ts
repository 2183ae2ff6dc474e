/*
 * Decides whether the prologue may be skipped: freely outside audit mode, and within it once
 * SKIP_PLOT_VIDEO is set; missing clientData counts as unset.
 */
import { Const } from '../../data/Const';
import { GameData } from '../../data/GameData';
import { Global } from '../../data/Global';
import { scenes } from '../../engine';
import { MAIN_SCENE } from '../../manager/ViewType';

/** Reviewers see all of it the first time. */
export const canSkip = (): boolean => !Global.isAudit || !!GameData.PlayerData.clientData?.[Const.SKIP_PLOT_VIDEO];

export const enterGame = (): void => void scenes.open(MAIN_SCENE);
