/*
 * Answers a connection until it is in the game. The check code comes first, then a login by
 * ticket, then the making or choosing of a role, which ties a pass to account and role. That pass
 * may come back on another connection, which is then handed to the GameServer. What a connection
 * has reached is kept in its Visitor, while the passes are shared by all connections.
 */
import type { Accounts } from "../accounts/Accounts";
import { Passes } from "../accounts/Passes";
import type { Settings } from "../settings";
import type { Role } from "../world/Player";
import { findNameError } from "../world/roleNames";
import type { World } from "../world/World";
import type { Connection } from "./Connection";
import type { GameServer } from "./GameServer";

/** The one server of this world, as its number appears in roles and lists. */
export const serverId = 1;

/**
 * In "1.3" this leaves as -26 >>> 0 = 4294967270, in "1.5" as -26 itself.
 */
const wrongTicket = -26;
const noSuchRole = -40;
const nameTaken = 241;
/**
 * Sent as soon as the account has one role, so an account never gets a second one here.
 */
const tooManyRoles = 245;

/** A connection on its way into the game. */
interface Visitor {
  /**
   * Account and token are set together by a login that succeeded; as long as they are missing,
   * making and choosing a role end the connection.
   */
  connection: Connection;
  /** The visitor knows the check code. */
  greeted?: boolean;
  account?: string;
  token?: ReturnType<Passes["make"]>;
}

/**
 * Gives each step the request type of its own id. The ids are optional, because only those of the
 * way into the game have a step.
 */
type Steps = { [Id in keyof netData.Requests]?: (visitor: Visitor, request: netData.Requests[Id]) => void };

/** Takes players from the login to the game: account, role, and a pass for the connection to the game server. */
export class LoginServer {
  private readonly _passes = new Passes();

  private readonly _steps: Steps = {
    "1.1": (visitor, { dwCheckCode }) => {
      if (dwCheckCode !== this._settings.checkCode) return visitor.connection.end("refused", "wrong check code");
      visitor.greeted = true;
      visitor.connection.send("1.2", {});
    },
    "1.14": (visitor, request) => this.login(visitor, request),
    "1.9": (visitor, request) => this.createRole(visitor, request),
    "1.6": (visitor, request) => this.selectRole(visitor, request),
    "1.4": (visitor, request) => this.enterGame(visitor, request),
  };

  constructor(
    private readonly _settings: Settings,
    private readonly _accounts: Accounts,
    private readonly _world: World,
    private readonly _game: GameServer,
  ) {}

  /**
   * Holds until GameServer.enter puts its own handler in place of this one. Up to then an id
   * without a step ends the connection with 1008.
   */
  welcome(connection: Connection): void {
    const visitor: Visitor = { connection };
    connection.onRequest = (id, request) => {
      const step = this._steps[id as keyof Steps] as ((visitor: Visitor, request: object) => void) | undefined;
      if (step) step(visitor, request);
      else connection.end("refused", `"${id}" before the login`);
    };
  }

  /**
   * An internal world takes the account name as it comes and looks at no ticket. A refused login
   * leaves the connection open, so the client can try again.
   */
  private login(visitor: Visitor, { szAccount, checkParam }: netData.stPhoneLogin): void {
    const { connection, greeted } = visitor;
    const known = this._settings.internal || this._accounts.takeTicket(checkParam, szAccount);
    // the field has no sign; the client reads the code back as a negative one
    if (!greeted || !known) return connection.send("1.3", { nErrorCode: wrongTicket >>> 0 });
    visitor.account = szAccount;
    visitor.token = this._passes.make();
    connection.send("1.3", { loginsvr_id_type: 1, Zoneid: serverId, players: this.listRoles(szAccount) });
    connection.send("1.8", visitor.token);
  }

  private createRole({ connection, account }: Visitor, request: netData.stCreatePlayerCmd): void {
    if (account === undefined) return connection.end("refused", "a role without a login");
    const refuse = (errorcode: number) => connection.send("1.10", { errorcode });
    const error = findNameError(request.name);
    if (error) return refuse(error);
    if (this._world.rolesOf(account).length) return refuse(tooManyRoles);
    // The server number becomes part of the name: "晨星" is kept as "s1.晨星". No role in return means
    // that the name is taken.
    const role = this._world.createRole(account, `s${serverId}.${request.name}`, request.sex ? 1 : 0);
    if (!role) return refuse(nameTaken);
    connection.send("1.10", { szPlayerName: role.name, dwOnlyId: role.id, createtime: role.created });
    connection.send("1.13", { nCurrSelPlayer: 0, players: this.listRoles(account) });
  }

  private selectRole({ connection, account, token }: Visitor, { onlyId }: netData.stUserSelPlayer): void {
    if (account === undefined || !token) return connection.end("refused", "a choice of roles without a login");
    // Looks only among the roles of the visitor's own account, so the id of somebody else's role
    // gets -40.
    const role = this._world.rolesOf(account).find(({ id }) => id === onlyId);
    if (!role) return connection.send("1.7", { nErrorCode: noSuchRole });
    // The pass has to be valid before "1.7" goes out, since the client may use it as soon as it
    // reads that.
    this._passes.give(token, account, role.id);
    connection.send("1.7", { szName: role.name, dwUserOnlyId: role.id, gamesvr_id_type: 1 });
  }

  /**
   * Needs no earlier step on this connection, because the pass stands for them. The role must also
   * belong to the account that the request names; a pass that gives no id matches none.
   */
  private enterGame({ connection }: Visitor, request: netData.stUserReLoginGameSvr): void {
    const id = this._passes.use(request);
    const role = this._world.rolesOf(request.szAccount).find(role => role.id === id);
    if (role) this._game.enter(role, connection);
    else connection.send("1.5", { nErrorCode: wrongTicket });
  }

  private listRoles(account: string): netData.Body<netData.stSelectPlayerInfo>[] {
    return this._world.rolesOf(account).map(role => this.show(role));
  }

  private show({ id, name, sex, seen }: Role): netData.Body<netData.stSelectPlayerInfo> {
    // The level is the player's and not part of the role. The id comes from rolesOf, so a player
    // is expected behind it.
    const nLevel = this._world.change(() => this._world.player(id)!.level);
    return { szName: name, nLevel, sex, dwUserOnlyId: id, lastlogintime: seen, oldzoneid: serverId };
  }
}
