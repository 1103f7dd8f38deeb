import type { ACGMap } from "#client/game/acg/map/ACGMap";
import { RpcDecoderFac } from "#client/game/acg/netconnection/business/RpcDecoderFac";
import { RpcEncoderFac } from "#client/game/acg/netconnection/business/RpcEncoderFac";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import { CretMoveCus } from "./cmd/CretMoveCus";
import { MapCmd } from "./cmd/MapCmd";
import { MapEffTpl } from "./tpl/MapEffTpl";
import { MapGateTpl } from "./tpl/MapGateTpl";
import { MapTpl } from "./tpl/MapTpl";

/** Makes the tables and messages of the world map known; one of them tells the server that the client is ready. */
export class MapProxy {
  constructor(
    readonly leader: ACGMap,
    readonly context: BundleContextAbstract,
  ) {}

  setUp(): void {
    TplBase.registerTpl("mydb_mapinfo_tbl", MapTpl);
    TplBase.registerTpl("mydb_mapgate_tbl", MapGateTpl);
    TplBase.registerTpl("mydb_MapEffect_tbl", MapEffTpl);
    const encoders = RpcEncoderFac.getIns();
    encoders?.registerEncoder(MapCmd.REQ_CLIENT_MAP_READY, "nullCmd");
    encoders?.registerEncoder(MapCmd.REQ_MOVE, "netData.stCretMove");
    const decoders = RpcDecoderFac.getIns();
    decoders?.registerDecoder(MapCmd.UPDATE_MOVE, "netData.stCretMoveRet", CretMoveCus);
    decoders?.registerDecoder(MapCmd.SPACE_MOVE, "netData.stAfterSpaceMove");
  }
}
