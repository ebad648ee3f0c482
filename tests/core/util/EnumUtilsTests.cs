/*
 * Tests splitting a flags value into its members, where the zero member and members of several
 * bits appear only on request.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class EnumUtilsTests
{
    [Flags]
    private enum Rights { None = 0, Read = 1, Write = 2, ReadWrite = 3, Delete = 4 }

    /// <summary>
    /// ReadWrite is 3, which holds Read (1) and Write (2) but not Delete (4).
    /// </summary>
    [Theory]
    [InlineData(false, false, "Read Write")]
    [InlineData(false, true, "Read Write ReadWrite")]
    [InlineData(true, false, "None Read Write")]
    public void Flags_are_the_members_that_a_value_holds(bool includeZero, bool includeUnions, string members) =>
        Assert.Equal(members, string.Join(' ', EnumUtils.GetFlags(Rights.ReadWrite, includeZero, includeUnions)));
}
