namespace Norvo.Core.Platform;

public enum TriState { False, True, Unknown }
