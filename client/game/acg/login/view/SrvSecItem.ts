import { Box } from "#engine/controls/Box";
import type { Button } from "#engine/controls/Button";

/** A page of the server list. */
export interface ServerPage {
  /** From 1. */
  page: number;
  cntPerPage: number;
}

/** A page of the server list, named after the servers on it. */
export class SrvSecItem extends Box<ServerPage> {
  protected override showData(entry?: ServerPage): void {
    if (!entry) return;
    const { page, cntPerPage } = entry;
    this.getChildByName<Button>("btnSrvSec")!.label = `${(page - 1) * cntPerPage + 1}~${page * cntPerPage}服`;
  }
}
