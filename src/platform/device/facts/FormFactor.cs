namespace Norvo.Core.Platform;

public enum FormFactor { Unknown, Tablet, Phone, Desktop, NoValue }
