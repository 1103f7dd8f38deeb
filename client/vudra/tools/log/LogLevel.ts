/** The kinds of log messages, and the two settings that let all or none of them through. */
export class LogLevel {
  static readonly DEBUG = "DEBUG";
  static readonly INFO = "INFO";
  static readonly WARN = "WARN";
  static readonly ERROR = "ERROR";
  static readonly FATAL = "FATAL";
  static readonly ALL = "ALL";
  static readonly OFF = "OFF";
}
