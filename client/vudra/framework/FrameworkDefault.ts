import { LogLevel } from "../tools/log/LogLevel";

/** What holds where the game arguments say nothing. */
export class FrameworkDefault {
  static readonly LOG_LEVEL = LogLevel.ALL;
  static readonly SERVER_TYPE = "cpp";
  static readonly PLUGINS_PATH = "plugins";
  static readonly ENV_PATH = "orvenna.env";
  /** Last part of the name under which every bundle's activator is registered. */
  static readonly ACTIVATOR_CLASSNAME = "Activator";
}
