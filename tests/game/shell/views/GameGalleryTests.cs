using Norvo.UI.Gallery;
using Tqv.Core;

namespace Tqv.Tests.Shell;

public class GameGalleryTests
{
    public static TheoryData<string> Names => [.. GameGallery.Entries.Select(entry => entry.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void EveryViewAndStepRunsAndKeepsItsTextsInPlace(string name)
    {
        var faults = string.Join('\n', GalleryCheck.FaultsOf(GameGallery.Entries.First(entry => entry.Name == name)));

        Assert.True(faults.Length == 0, faults);
    }
}
