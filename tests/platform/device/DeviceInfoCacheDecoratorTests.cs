using System.Reflection;
using Norvo.Core.Platform;

namespace Norvo.Core.Tests.Device;

public sealed class DeviceInfoCacheDecoratorTests : IDisposable
{
    private readonly CapturedLog log = new();

    public void Dispose() => log.Dispose();

    [Theory]
    [InlineData("CarrierName", null, "Unknown", 2, "Error: {0}.CarrierName returned null.")]
    [InlineData("CarrierName", "", "", 1, null)]
    [InlineData("CarrierName", typeof(IOException), "Unknown", 2, "Error: {0}.CarrierName failed. [Broken.]")]
    [InlineData("UserAgent", "", "Unknown", 1, "Error: {0}.UserAgent returned null or empty value.")]
    [InlineData("UserAgent", typeof(IOException), "Unknown", 1, "Error: {0}.UserAgent failed. [Broken.]")]
    [InlineData("FormFactor", FormFactor.NoValue, FormFactor.Unknown, 2, "Error: {0}.FormFactor returned no value.")]
    [InlineData("FormFactor", FormFactor.Tablet, FormFactor.Tablet, 1, null)]
    [InlineData("CPUMaxClockSpeedInMhz", 0, 0, 2, null)]
    [InlineData("CPUMaxClockSpeedInMhz", -5, 0, 2, "Error: {0}.CPUMaxClockSpeedInMhz returned negative value.")]
    [InlineData("GPUMemorySize", 0, 0, 1, null)]
    [InlineData("DeviceBatteryLevelPercentage", -1, 0, 2,
        "Warn: {0}.DeviceBatteryLevelPercentage returned negative value.")]
    [InlineData("TemperatureInCelsius", -1000f, 0f, 2, "Error: {0}.TemperatureInCelsius returned no value.")]
    [InlineData("TemperatureInCelsius", -999f, -999f, 2, null)]
    [InlineData("OperatingSystemVersion", null, null, 2, null)]
    public void TwoReadsOfAFact(string fact, object? answer, object? expected, int timesAsked, string? logged)
    {
        var device = new OddDevice(answer);
        var facts = new DeviceInfoCacheDecorator(device, prePopulateCache: false);
        var read = typeof(DeviceInfoBase).GetProperty(fact)!;

        Assert.Equal([expected, expected], [read.GetValue(facts), read.GetValue(facts)]);
        Assert.Equal(timesAsked, device.TimesAsked);
        var line = logged?.Replace("{0}", "Norvo.Core.Tests.Device.DeviceInfoCacheDecoratorTests.OddDevice");
        Assert.Equal(line is null ? [] : Enumerable.Repeat(line, timesAsked), log.Lines);
    }

    [Fact]
    public async Task AFailedMeasurementIsAnAnswerToo()
    {
        var facts = new DeviceInfoCacheDecorator(new OddDevice(typeof(IOException)), prePopulateCache: false);
        Assert.Equal(-1, await facts.CPULoadPercentage());
        Assert.Equal(0, facts.GetMemoryUtilizationInfo(MemoryUtilizationCounters.All).SystemUsedMemory);
        Assert.Equal(2, log.Lines.Count);
    }

    [Theory]
    [InlineData(typeof(DeviceInfoCacheDecorator))]
    [InlineData(typeof(DeviceInfoWrapper))]
    public void NoFactIsForgotten(Type type) =>
        Assert.Equal(
            [],
            typeof(DeviceInfoBase).GetProperties().Select(fact => fact.Name)
                .Except(type.GetProperties().Where(fact => fact.DeclaringType == type).Select(fact => fact.Name))
                .Except([nameof(DeviceInfoBase.MemoryUtilizationInfo)]));

    /// <summary>Gives the same answer to everything; the type of an exception is thrown.</summary>
    private sealed class OddDevice(object? answer) : DeviceInfoBase
    {
        public int TimesAsked { get; private set; }

        public override string CarrierName => Answer<string>();
        public override string UserAgent => Answer<string>();
        public override FormFactor FormFactor => Answer<FormFactor>();
        public override int CPUMaxClockSpeedInMhz => Answer<int>();
        public override int GPUMemorySize => Answer<int>();
        public override int DeviceBatteryLevelPercentage => Answer<int>();
        public override float TemperatureInCelsius => Answer<float>();
        public override Version? OperatingSystemVersion => Answer<Version>();
        public override string DeviceUniqueIdentifier => Answer<string>();

        public override Task<int> CPULoadPercentage() => Task.FromException<int>(new IOException("Broken."));

        public override MemoryUtilizationInfo GetMemoryUtilizationInfo(MemoryUtilizationCounters counters) =>
            Answer<MemoryUtilizationInfo>();

        private T Answer<T>()
        {
            TimesAsked++;
            return answer is Type ? throw new IOException("Broken.") : (T)answer!;
        }
    }
}
