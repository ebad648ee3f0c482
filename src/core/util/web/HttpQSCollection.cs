using System.Collections.Specialized;

namespace Norvo.Core.Util;

public static partial class HttpUtility
{
    /// <summary>What a query says: one name may hold several values, and a word without "=" stands under no name.
    /// The text form is a query again.</summary>
    public sealed class HttpQSCollection : NameValueCollection
    {
        public override string ToString() =>
            string.Join('&', AllKeys.Select(name => $"{UrlEncode(name)}={UrlEncode(this[name])}"));
    }
}
