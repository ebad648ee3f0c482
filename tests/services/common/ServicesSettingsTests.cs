/*
 * Tests how the service settings are built and where their addresses come from. Setting
 * Reachability.BackEnd moves the service, internal, external and game server addresses below one
 * root, and the tests read them after setting it. The builder is checked for copying settings in
 * full and for building despite doubtful values, which it reports in the log.
 */
using Norvo.Core.Net;
using Norvo.Core.Tests;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Tests.Common;

public sealed class ServicesSettingsTests : IDisposable
{
    /// <summary>
    /// The address is static and would otherwise stay in place for later tests. xUnit makes a new
    /// instance for each case and disposes of it afterwards.
    /// </summary>
    public void Dispose() => Reachability.BackEnd = null;

    [Theory]
    [InlineData("http://127.0.0.1:5000")]
    [InlineData("http://127.0.0.1:5000/")]
    public void AllAddressesLieBelowThatOfTheBackEnd(string root)
    {
        // With or without a slash at its end, the root must give the same addresses, with neither
        // a doubled nor a missing slash.
        Reachability.BackEnd = new(root);

        Assert.Equal("http://127.0.0.1:5000/", new ServicesSettings.Builder().Build().NorvoServiceUrl);
        Assert.Equal(
            "http://127.0.0.1:5000/internal/",
            ServicesSettings.NorvoServicesUrls[NorvoServicesEnvironment.Internal]);
        Assert.Equal("http://127.0.0.1:5000/external/", ServiceClientToken.NorvoEnternalServiceUri);
        Assert.Equal("http://127.0.0.1:5000/pelq/", Deployment.GameServerUrl);
    }

    [Fact]
    public void SettingsMadeFromOthersAreLikeThem()
    {
        var settings = new ServicesSettings.Builder
        {
            NorvoAppId = "7", NorvoServiceUrl = "https://a.b/", ServiceTimeoutTimeSpan = TimeSpan.FromSeconds(1),
            ThreadDispatcher = new ImmediateThreadDispatcher(), MinimumCompressionLength = 1,
            NorvoServicesEnvironment = NorvoServicesEnvironment.Staging, AllowNullHttpResponses = true,
            TimeoutExcludesPreparationTasks = true, ForceInternalAuth = true, AllowCustomServiceUrl = true,
        }.Build();

        // The strict comparison goes through the members, so a property that the copying
        // constructor forgets is noticed if its default differs from the value set above. A new
        // property should be added to that list too.
        Assert.Equivalent(settings, new ServicesSettings.Builder(settings).Build(), strict: true);
        Assert.NotEqual(default, settings.ServiceTimeoutTimeSpan);
    }

    [Fact]
    public void WhatSeemsWrongIsSaidAndBuiltAllTheSame()
    {
        using var log = new CapturedLog();

        var settings = new ServicesSettings.Builder
        {
            NorvoServiceUrl = "https://a.b/", ServiceTimeoutTimeSpan = TimeSpan.FromSeconds(-1),
        }.Build();

        Assert.Equal("https://a.b/", settings.NorvoServiceUrl);
        // Complaints go to the log while Build neither throws nor swaps the address. The number is
        // exact, so a further warning in Build changes it.
        Assert.Equal(3, log.Lines.Count);
    }
}
