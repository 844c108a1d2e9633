import { Manager } from '#game/manager/Manager';
import type { OwnedEquipment } from '#game/manager/services';

export const getOwnedEquipment = (): readonly OwnedEquipment[] => Manager.progress?.ownedEquipment ?? [];
