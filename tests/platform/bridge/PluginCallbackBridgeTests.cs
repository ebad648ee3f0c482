using System.Globalization;
using Norvo.Core.EngineUtil;

namespace Norvo.Core.Tests.Bridge;

public sealed class PluginCallbackBridgeTests : IDisposable
{
    private readonly CapturedLog log = new();
    private readonly List<PluginCallbackResult> results = [];

    public void Dispose()
    {
        PluginCallbackBridge.Instance.Clear();
        log.Dispose();
    }

    [Fact]
    public void AnAnswerReachesItsCallbackOnce()
    {
        var id = PluginCallbackBridge.RegisterPluginCallback(results.Add);
        var next = PluginCallbackBridge.RegisterPluginCallback(results.Add);
        Assert.Equal(Number(id) + 1, Number(next));

        Answer(id, """, "data": {"price": 5}""");
        Answer($"\"{id}\"", """, "data": "late", "error": "lost" """);

        var result = Assert.Single(results);
        Assert.Equal((id, false), (result.CallbackId, result.HasError));
        Assert.Equal(5L, result.DataAsDictionary!["price"]);
        Assert.Null(result.DataAsString);
        Assert.Equal($$"""{"callbackId":"{{id}}","data":null,"error":null}""", result.AsJsonString);
        Assert.Equal(
            [$"Warn: Callback with ID {id} cannot be found. This may have been unregistered purposely, but notifying "
                + "just in case not. Called with data: late, error: lost"],
            log.Lines);
    }

    [Fact]
    public void AKeptCallbackHearsEveryAnswerUntilItIsUnregistered()
    {
        var id = PluginCallbackBridge.RegisterPluginCallback(results.Add, keepRegisteredOnCallback: true)!;
        Answer(id, """, "data": [1], "error": null""");
        Answer(id, """, "error": "No shop." """);

        Assert.Equal([1L], results[0].DataAsList);
        Assert.Equal("No shop.", results[1].ErrorAsString);
        Assert.True(results[1].HasError);
        Assert.True(PluginCallbackBridge.UnregisterCallback(id));
        Assert.False(PluginCallbackBridge.UnregisterCallback(id));
        Assert.Equal(
            [$"Warn: The callback identified by {id} was not found. Did not remove anything."], log.Lines);
    }

    [Theory]
    [InlineData("", "Error: Could not deserialize to JSON.")]
    [InlineData("[7]", "Error: Could not deserialize to JSON.")]
    [InlineData("""{"callbackId": null, "data": 1}""", "Error: CallbackId was null.")]
    public void ADamagedAnswerReachesNobody(string answer, string expected)
    {
        PluginCallbackBridge.ManuallyInvokeCallback(answer);
        Assert.Equal([expected], log.Lines);
    }

    [Fact]
    public void WhatACallbackThrowsReachesTheDelivererAndLocksNobodyOut()
    {
        var id = PluginCallbackBridge.RegisterPluginCallback(_ =>
        {
            PluginCallbackBridge.RegisterPluginCallback(results.Add);
            throw new IOException("The shop burns.");
        });
        Assert.Throws<IOException>(() => Answer(id, ""));
        Assert.True(Task.Run(() => PluginCallbackBridge.UnregisterCallback($"{Number(id) + 1}"))
            .Wait(TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public void BeyondTheLimitACallbackIsRefusedAndGetsNoId()
    {
        var ids = Enumerable.Range(0, 1025)
            .Select(_ => PluginCallbackBridge.RegisterPluginCallback(results.Add))
            .ToList();

        Assert.Equal(1024, ids.IndexOf(null));
        Assert.Equal(
            [$"Error: Plugin callback with id: {Number(ids[^2]) + 1} was not registered because maximum number of "
                + "registered callbacks was reached."],
            log.Lines);
    }

    private static void Answer(string? id, string rest) =>
        PluginCallbackBridge.ManuallyInvokeCallback($$"""{"callbackId": {{id}}{{rest}}}""");

    private static int Number(string? id) => int.Parse(id!, CultureInfo.InvariantCulture);
}
