using System.Globalization;

namespace Norvo.Core.Util;

public static class CultureUtil
{
    /// <summary>The shared description of a culture such as "en-US"; a name that the platform does not know is a
    /// <see cref="CultureNotFoundException"/>, never a made-up culture.</summary>
    public static CultureInfo GetCultureInfo(string languageCode) =>
        CultureInfo.GetCultureInfo(languageCode, predefinedOnly: true);
}
