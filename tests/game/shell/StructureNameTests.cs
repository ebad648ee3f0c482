/*
 * Checks that StructureName.Get shortens a full name to a first name and one capital initial, cuts
 * a first name to eleven characters and turns null into an empty string.
 */
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public class StructureNameTests
{
    [Theory]
    [InlineData("Jonathan Smith", "Jonathan S")]
    [InlineData("Christopherson Lee", "Christopher L")]
    [InlineData(" Anna  Maria de Vries ", "Anna V")]
    [InlineData("Maximilianus", "Maximilianu")]
    [InlineData("Zoë 👩‍🚀ova", "Zoë 👩‍🚀")]
    [InlineData(null, "")]
    public void Names_fit_into_narrow_places(string? name, string expected) =>
        Assert.Equal(expected, StructureName.Get(name));
}
