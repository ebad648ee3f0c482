/*
 * Checks the factory that turns tracking values into calls, each a type plus a text of JSON
 * members without the braces around them. Good values must give the exact text, survive a round
 * trip through FromString and log nothing; bad ones must give null and one log line. The remaining
 * tests pin the numbers and words of the kinds and enums, and the ids made for an app start. The
 * log is captured per test, so a count of its lines concerns that test alone.
 */
using Norvo.Core.Tests;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Track;

namespace Norvo.Mvt.Services.Tests.Track;

public class TrackCallTests : IDisposable
{
    private static readonly TrackCallFactoryBase Factory = new JsonTrackCallFactory();
    /// <summary>
    /// Written as 5, since times are sent in milliseconds since the epoch.
    /// </summary>
    private static readonly DateTime Time = DateTime.UnixEpoch.AddMilliseconds(5);
    /// <summary>
    /// The null and the empty part both leave no member behind: only kingdom, class and genus
    /// appear in the expected text.
    /// </summary>
    private static readonly Taxonomy About = new("ui", null, "tap", "", "x");

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so the lines start empty each time,
    /// and Dispose ends the capture.
    /// </summary>
    private readonly CapturedLog log = new();

    /// <summary>Every way to write a value; NOW stands for the time, and quotes are single.</summary>
    public static TheoryData<Func<TrackCallBase?>, string, string> Calls => new()
    {
        {
            () => Factory.CreateCountTrack("a", taxonomy: About, sampleRate: 0.5, overrideFromTime: Time),
            "count", "'counter':'a',NOW,'value':null,'sampleRate':0.5,'kingdom':'ui','class':'tap','genus':'x'"
        },
        {
            () => Factory.CreateCountDetailTrack(["a", null], [7], clientDeviceTs: Time),
            "countDetail", "NOW,'string1':'a','string2':null,'number1':7"
        },
        {
            () => Factory.CreateAuthTrack(
                "flow", Time, ssoStatus: true, connectedSnUid: new("me"), connectedSnid: Snid.Email,
                connectedJuid: new(42), clientDeviceTs: Time),
            "auth", "NOW,'authFlow':'flow','authTime':5,'ssoStatus':'true','connectedSnUid':'me','connectedSnid':19,"
            + "'connectedJuid':'42'"
        },
        {
            () => Factory.CreateAssociateTrack(
                "a", null, overrideSnid: Snid.Email, juid: new(42), clientDeviceTs: Time),
            "associate", "'attribute':'a','value1':null,NOW,'overrideSnid':'19','juid':42"
        },
        {
            () => Factory.CreateDemographicTrack(
                30, "A", null, "", Gender.Female, null, null, null, ageMax: 40, birthdate: new(1990, 3, 5),
                clientDeviceTs: Time),
            "demographic", "'age':30,'firstName':'A','lastName':null,'userName':'','gender':'female','email':null,"
            + "'locale':null,'timezone':null,NOW,'ageMax':'40','birthdate':'1990-03-05'"
        },
        {
            () => Factory.CreateMessageTrack(
                [], "push", overrideTaxonomy: About, overrideToClientId: ClientId.Web,
                targetPlayerIds: [new(3), new(4)], overrideFromTime: Time),
            "message", "'channel':'push',NOW,'overrideToClientId':1,'targetPlayerIds':['3','4'],'toJuidList':[],"
            + "'overrideKingdom':'ui','overrideClass':'tap','overrideGenus':'x'"
        },
        {
            () => Factory.CreateGoodsUseTrack(
                "hint", GoodsType.Consumable, GoodsSubtype.Null, value1: 2.9, useType: "now", clientDeviceTs: Time),
            "goodsUse", "'goodsName':'hint','goodsType':'consumable','goodsSubType':'null',NOW,'value1':2.9,"
            + "'useType':'now'"
        },
        {
            () => Factory.CreateSocialNetworkTransitionTrack(Snid.Email, new(42), Time),
            "socialNetworkTransition", "NOW,'value2':19,'value3':'42'"
        },
        {
            () => Factory.CreateEncryptAssociateTrack(["value", "genus"], "a", "b", clientDeviceTs: Time),
            "encryptAssociate", "'encryptFields':['value','genus'],'key':'a','value':'b',NOW"
        },
    };

    /// <summary>What is missing or wrong, and what the log says about it.</summary>
    public static TheoryData<Func<TrackCallBase?>, string> Refusals => new()
    {
        { () => Factory.CreateCountTrack(""), "!string.IsNullOrEmpty(counter)" },
        { () => Factory.CreateCountDetailTrack(new string[9]), "stringValues length should not exceed 8 if set" },
        { () => Factory.CreateDemographicTrack(
            1, "", "", "", Gender.Male, "", "", "", education: new('a', 46)),
            "education == null || education.Length <= 45" },
        { () => Factory.CreateAppFriendTrack(AppFriendAction.Add, null, null),
            "friendJuidList and friendPlayerIds cannot both be null" },
        { () => Factory.CreateAppFriendTrack(AppFriendAction.Add, null, [], friendPlayerIds: [new(1)]),
            "Length of friendJuidList and friendPlayerIds arrays should be the same" },
        { () => Factory.CreateMessageTrack([new(1)], "a", targetPlayerIds: [new(1), new(2)]),
            "Length of toJuidList and targetPlayerIds arrays should be the same" },
        { () => Factory.CreateEncryptAssociateTrack(["phylum"], "a", "b"), "invalid encryptFields array" },
        { () => Factory.CreateSocialTrack("", [new(1)]), "NotNullOrEmpty(action)" },
    };

    public void Dispose() => log.Dispose();

    /// <summary>
    /// The cases show that the same value is not written alike everywhere. Snid.Email is the number
    /// 19 in "auth" but the text '19' in "associate", and a juid of 42 is text in the first and a
    /// number in the second. Some null values are written as null, such as the value of "count",
    /// while other members that were not given are left out.
    /// </summary>
    [Theory]
    [MemberData(nameof(Calls), DisableDiscoveryEnumeration = true)]
    public void ACallHasTheMembersThatTheServersKnow(Func<TrackCallBase?> make, string type, string members)
    {
        var call = make()!;

        // NOW has to be replaced first, because its replacement brings single quotes that the
        // second step turns into double ones. The match is case-sensitive, so the "now" in the
        // goodsUse case stays.
        Assert.Equal(
            members.Replace("NOW", "'clientDeviceTs':5").Replace('\'', '"'), call.SerializeData());
        Assert.Equal((type, true), (call.TrackType, call.IsValid));
        // The call has to be equal to one read back from its own text and type.
        Assert.Equal(call, Factory.FromString(call.SerializeData(), type, TrackCallTag.None));
        Assert.Empty(log.Lines);
    }

    /// <summary>
    /// Limits are tried one step beyond: nine strings where 8 are allowed, 46 letters where 45 are.
    /// Lists that belong together must have the same length, so an empty list beside one with a
    /// player is refused as well.
    /// </summary>
    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void WhatIsWrongMakesNoCall(Func<TrackCallBase?> make, string reason)
    {
        Assert.Null(make());

        // Exactly one line is allowed, and it names the condition that was not met.
        Assert.Contains(reason, Assert.Single(log.Lines));
    }

    /// <summary>
    /// The id of a kind is its position in the list, so 33 kinds have the ids 0 to 32. Inserting
    /// one in the middle would shift the ids behind it.
    /// </summary>
    [Fact]
    public void EveryKindHasItsWordAndNumber()
    {
        Assert.Equal(33, TrackApi.TrackApis.Count);
        Assert.All(TrackApi.TrackApis, (each, index) => Assert.Equal(index, each.Id));
        Assert.Equal(
            (23, 24, 32),
            (TrackApi.LogPreInstall.Id, TrackApi.LogPreinstallSendkey.Id, TrackApi.LogVisitSendKey.Id));
        // For this word the lookup gives the shared Unknown entry and not null.
        Assert.Same(TrackApi.Unknown, TrackApi.TrackApiByType("preInstallSendKey"));
    }

    [Fact]
    public void ValuesHaveTheWordsOfTheServers()
    {
        // Enum.GetValues goes by the numbers of the members, so the expected words stand in that
        // order.
        Assert.Equal(
            ["num_neighbor", "num_sn_friends", "num_friends_with_app", "num_non_friend_neighbors"],
            Enum.GetValues<NumFriendsMetric>().Select(TrackEnums.StringValue));
        Assert.Equal(
            ["android", "att", "fb_credits", "game_card", "global_collect", "itunes", "offerpal", "paymentech",
                "paypal_eco", "sprint", "tmobile"],
            Enum.GetValues<Provider>().Select(TrackEnums.StringValue));
        // A number outside the enum gives empty text and one log line. That it is the only line
        // shows that the words above were all found.
        Assert.Equal("", TrackEnums.StringValue((Gender)7));
        Assert.Contains("gender not defined: 7", Assert.Single(log.Lines));
    }

    /// <summary>
    /// Braces around the members make a call invalid, as does an empty type, while having no
    /// members at all is allowed. Even an invalid text gives an object, whose IsValid tells.
    /// </summary>
    [Theory]
    [InlineData("{\"a\":1}", "count", false)]
    [InlineData("", "count", true)]
    [InlineData("\"a\":1", "", false)]
    public void OnlyMembersOfAKindAreACall(string source, string type, bool isValid) =>
        Assert.Equal(isValid, Factory.FromString(source, type, "uuid", 0, TrackCallTag.None).IsValid);

    /// <summary>
    /// The id is negative in each case, and its lowest bit holds the argument turned round: true
    /// gives 0 and false gives 1. Number 4 passes true, so the bit is 0, which equals 4 % 2.
    /// </summary>
    [Fact]
    public void AnIdOfAStartTellsWhoMadeIt()
    {
        var ids = Enumerable.Range(0, 100).Select(number => TrackUtils.GenerateAppLoadId(number % 2 == 0)).ToArray();

        Assert.All(ids, (id, number) => Assert.Equal((true, number % 2), (id < 0, (int)(id & 1))));
    }
}
