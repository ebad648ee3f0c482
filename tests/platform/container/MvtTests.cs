namespace Norvo.Core.Tests.Container;

public class MvtTests
{
    private static readonly MvtSettings Settings = new("7", "1.0");

    private readonly Mvt.Builder builder = new(Settings);
    private readonly List<string> disposed = [];

    [Fact]
    public void ServicesAreBuiltInTheOrderOfTheirNeedsAndDisposedInReverse()
    {
        builder.SetFactory(services => new Door(disposed, services.Get<House>()));
        builder.SetFactory(_ => new House(disposed));
        builder.AddDecorator<House>((_, house) => new PaintedHouse(disposed, house));
        builder.OnDispose<House>(() => disposed.Add("first action"));
        builder.OnDispose<House>(() => throw new IOException("It rains."));

        var mvt = builder.Build(validateDependencyUnions: true);
        mvt.OnDispose<House>(() => disposed.Add("last action"));

        Assert.Same(Settings, mvt.Get<MvtSettings>());
        Assert.IsType<PaintedHouse>(mvt.Get<House>());
        Assert.Same(mvt.Get<House>(), mvt.Get<Door>().Around);
        mvt.Dispose();
        mvt.Dispose();
        Assert.Equal(["Door", "last action", "first action", "PaintedHouse"], disposed);
        var error = Assert.Throws<InvalidOperationException>(() => mvt.Get<House>());
        Assert.Equal("Attempting to get House which has not been registered with set or set factory", error.Message);
    }

    [Fact]
    public void WhenOneServiceFailsTheOthersDoNotStayAlive()
    {
        var error = new IOException("No wood.");
        builder.SetFactory(_ => new House(disposed));
        builder.SetFactory(_ => new PaintedHouse(disposed, null));
        builder.SetFactory<Door>(_ => throw error);

        Assert.Same(error, Assert.Throws<IOException>(() => builder.Build(validateDependencyUnions: true)));
        Assert.Equal(["PaintedHouse", "House"], disposed);
    }

    [Fact]
    public void FactoriesThatNeedEachOtherAreNamed()
    {
        builder.SetFactory(services => new House(disposed, services.Get<Door>()));
        builder.SetFactory(services => new Door(disposed, services.Get<House>()));

        var error = Assert.Throws<InvalidOperationException>(() => builder.Build(validateDependencyUnions: true));
        Assert.Equal(
            $"Cycle detected when executing factory for House{Environment.NewLine}Door -> House -> House",
            error.Message);
    }

    [Fact]
    public void APackageReplacesTheServicesOfThoseItNeedsInTheirPlace()
    {
        var created = new List<string>();
        builder.OnDependencyCreated += package => created.Add(package.GetType().Name);
        builder.OnDependencyCreated += _ => throw new IOException("Nobody hears this.");
        builder.Register<RoofPackage>();
        builder.Register<WallPackage>();

        Assert.Equal(["RoofPackage", "WallPackage"], created);
        using var mvt = builder.Build(validateDependencyUnions: true);
        Assert.Equal("roof", mvt.Get<string>());
    }

    [Theory]
    [InlineData(typeof(CarefulPackage), null)]
    [InlineData(typeof(StrictPackage),
        "The class StrictPackage requires GardenPackage if WallPackage is registered. Please either register the "
        + "package Outside containing GardenPackage or remove the package Inside.Walls containing WallPackage")]
    public void APackageThatIsExpectedBesideAnotherMustBeThere(Type package, string? expected)
    {
        builder.Register<WallPackage>();
        builder.Register(package);

        var error = Record.Exception(() => builder.Build(validateDependencyUnions: true).Dispose());
        Assert.Equal(expected, error?.Message);
        builder.Register<GardenPackage>();
        builder.Build(validateDependencyUnions: true).Dispose();
    }

    private class House(List<string> disposed, object? around = null) : IDisposable
    {
        public object? Around { get; } = around;

        public void Dispose() => disposed.Add(GetType().Name);
    }

    private sealed class PaintedHouse(List<string> disposed, House? inside) : House(disposed, inside);

    private sealed class Door(List<string> disposed, House house) : House(disposed, house);

    private sealed class WallPackage : Mvt.Dependency<RoofPackage>
    {
        public override void Init(Mvt.Builder builder) => builder.Set("wall");
    }

    private sealed class RoofPackage : Mvt.Dependency<WallPackage>
    {
        public override void Init(Mvt.Builder builder) => builder.Set("roof");
    }

    private class GardenPackage : Mvt.Dependency
    {
        public override void Init(Mvt.Builder builder) => builder.Set(this);
    }

    [Mvt.DependencyUnionExpected("Inside.Walls.WallPackage", "Outside.GardenPackage", isRequired: false)]
    private sealed class CarefulPackage : GardenPackage;

    [Mvt.DependencyUnionExpected("Inside.Walls.wallpackage", "Outside.GardenPackage", isRequired: false)]
    [Mvt.DependencyUnionExpected("Inside.Walls.WallPackage", "Outside.GardenPackage", isRequired: true)]
    private sealed class StrictPackage : GardenPackage;
}
