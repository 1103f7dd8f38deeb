import type { Container } from "#engine/Container";

/** Whether a place on the stage lies within a box. */
export function covers(box: Container, stageX: number, stageY: number): boolean {
  const { x, y } = box.globalToLocal({ x: stageX, y: stageY });
  return x >= 0 && y >= 0 && x < box.width && y < box.height;
}
