/*
 * Downloads from a local misbehaving server and checks which of the helper's two callbacks decides
 * the outcome, and that the file is gone once the loop has run. Both callbacks append to one
 * string, so a second call would show up as extra text.
 */
using Engine;
using Norvo.Core.Net;
using Tools.Kit;
using Tqv.Game.Core.IO;

namespace Tqv.Tests.Crossword.IO;

public sealed class AmazonS3HelperTests
{
    [Theory]
    [InlineData("bytes/1000", "1000 bytes")]
    [InlineData("bytes/1000001", "failed")]
    [InlineData("status/404", "failed")]
    [InlineData("bytes/13", "failed")] // Of no use to the one who asked.
    public void A_file_is_handed_over_once_and_then_gone(string key, string expected)
    {
        using var application = new Application(null, _ => { }).MakeMain();
        using var client = new EngineWebClient(new NetSettings.Builder().Build());
        using var server = new MisbehavingServer();
        var (path, outcome) = ("", "");

        application.Loop.RunUntil(new AmazonS3Helper(client, new(server.Address)).Download(
            key,
            file =>
            {
                // Noted before anything can throw, so the last assertion also covers the file
                // whose callback failed.
                path = file;
                var length = new FileInfo(file).Length;
                // With 13 bytes the callback itself throws before anything is appended, so
                // "failed" can only come from the failure callback.
                outcome += length == 13 ? throw new FormatException() : $"{length} bytes";
            },
            () => outcome += "failed"));

        Assert.Equal(expected, outcome);
        Assert.False(File.Exists(path));
    }
}
