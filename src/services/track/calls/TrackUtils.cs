/*
 * Holds the shared steps from which the writers of calls are built, and two helpers that stand
 * apart from them. A chain starts at Check, which hands on the fragment or null; With and PutIfSet
 * then return the same fragment they wrote to, so that the next step can follow. With puts a
 * member whatever its value, whereas PutIfSet leaves it out when the value is null or an empty
 * text. VerifyEncryptAssociateFields tests a list of field names, and GenerateAppLoadId makes an
 * id from a new Guid.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

/// <summary>Writes the members of calls, and of what is asked about them. If something is missing or wrong the log says
/// so, nothing is written, and the answer is false.</summary>
public static partial class TrackUtils
{
    /// <summary>
    /// Each part is written by itself, so a taxonomy with only Kingdom and Class set gives just
    /// those two members.
    /// </summary>
    public static JsonFragment WriteTaxonomy(this JsonFragment json, Taxonomy? taxonomy) => json
        .PutIfSet("kingdom", taxonomy?.Kingdom)
        .PutIfSet("phylum", taxonomy?.Phylum)
        .PutIfSet("class", taxonomy?.Class)
        .PutIfSet("family", taxonomy?.Family)
        .PutIfSet("genus", taxonomy?.Genus);

    /// <summary>
    /// Takes the same five parts as WriteTaxonomy but puts them under override keys, so both can be
    /// written to one fragment without a clash.
    /// </summary>
    public static JsonFragment WriteOverrideTaxonomy(this JsonFragment json, Taxonomy? overrideTaxonomy) => json
        .PutIfSet("overrideKingdom", overrideTaxonomy?.Kingdom)
        .PutIfSet("overridePhylum", overrideTaxonomy?.Phylum)
        .PutIfSet("overrideClass", overrideTaxonomy?.Class)
        .PutIfSet("overrideFamily", overrideTaxonomy?.Family)
        .PutIfSet("overrideGenus", overrideTaxonomy?.Genus);

    /// <summary>
    /// Null and empty lists give false, and so does a single name outside the allowed ones.
    /// </summary>
    public static bool VerifyEncryptAssociateFields(string?[]? encryptFields) =>
        encryptFields is { Length: > 0 }
        && encryptFields.All(TrackServiceConstants.EncryptAssociateAllowedEncryptFields.Contains);

    /// <summary>Random and below zero; those that a server makes are even, all others odd.</summary>
    public static long GenerateAppLoadId(bool generateForServer)
    {
        Span<byte> random = stackalloc byte[16];
        Guid.NewGuid().TryWriteBytes(random);
        // The second half of a Guid starts with its variant bits, 1 and 0. Read as big endian,
        // that 1 becomes the sign bit, which is why the number is below zero; the first half or
        // another byte order would not ensure it.
        var id = BinaryPrimitives.ReadInt64BigEndian(random[8..]);
        // Only the lowest bit changes, so the sign stays: for a server -4611686018427387905
        // becomes -4611686018427387906, otherwise it stays odd.
        id = generateForServer ? id & ~1 : id | 1;
        // long.MinValue has no positive counterpart in a long. It is even, so it can come up only
        // for a server, and adding 2 keeps it even and negative.
        return id == long.MinValue ? id + 2 : id;
    }

    private static JsonFragment PutIfSet(this JsonFragment json, string key, string? value) =>
        string.IsNullOrEmpty(value) ? json : json.With(key, value);

    /// <summary>
    /// Zero is written, only null is left out. With asString the digits go in as a JSON text.
    /// </summary>
    private static JsonFragment PutIfSet(this JsonFragment json, string key, long? value, bool asString = false) =>
        value is not { } number ? json
            : asString ? json.With(key, ConvertInvariant.ToString(number))
            : json.With(key, number);

    private static JsonFragment PutIfSet(this JsonFragment json, string key, double? value) =>
        value is { } number ? json.With(key, number) : json;

    /// <summary>
    /// False is a value like true and is written; only null is skipped.
    /// </summary>
    private static JsonFragment PutIfSet(this JsonFragment json, string key, bool? value)
    {
        if (value is { } flag)
            json.Put(key, flag);
        return json;
    }

    /// <summary>
    /// The time is written as a whole number of milliseconds, not as a date text.
    /// </summary>
    private static JsonFragment PutIfSet(this JsonFragment json, string key, DateTime? value) =>
        value is { } time ? json.With(key, TimeUtil.DateTimeToMillisecondsTimeStampAsLong(time)) : json;

    /// <summary>
    /// A null array stays null through ?. and so leaves no member, while an empty one becomes an
    /// empty sequence and is written as [].
    /// </summary>
    private static JsonFragment PutIfSet(this JsonFragment json, string key, Juid[]? values) =>
        json.PutIfSet(key, values?.Select(each => each.ToString()));

    private static JsonFragment PutIfSet(this JsonFragment json, string key, Pid[]? values) =>
        json.PutIfSet(key, values?.Select(each => each.ToString()));

    /// <summary>
    /// The key has to come before the array, and ArrayEnd has to close it before the next member is
    /// written.
    /// </summary>
    private static JsonFragment PutIfSet(this JsonFragment json, string key, IEnumerable<string?>? values)
    {
        if (values is null)
            return json;
        json.ObjectKey(key);
        json.ArrayBegin();
        foreach (var value in values)
            json.Write(value);
        json.ArrayEnd();
        return json;
    }

    /// <summary>
    /// Hands null and empty texts to Put as they are; use PutIfSet where they should leave no
    /// member.
    /// </summary>
    private static JsonFragment With(this JsonFragment json, string key, string? value)
    {
        json.Put(key, value);
        return json;
    }

    private static JsonFragment With(this JsonFragment json, string key, long value)
    {
        json.Put(key, value);
        return json;
    }

    /// <summary>
    /// Null is written as an explicit JSON null, so the member is there either way.
    /// </summary>
    private static JsonFragment With(this JsonFragment json, string key, long? value)
    {
        if (value is { } number)
            return json.With(key, number);
        json.PutNull(key);
        return json;
    }

    private static JsonFragment With(this JsonFragment json, string key, double value)
    {
        json.Put(key, value);
        return json;
    }

    /// <summary>When it happened: now, unless somebody says otherwise.</summary>
    private static JsonFragment WithTime(this JsonFragment json, DateTime? time) =>
        json.PutIfSet("clientDeviceTs", time ?? TimeUtil.CurrentDateTime());

    /// <summary>Null if a check has failed.</summary>
    private static JsonFragment? Check(JsonFragment? json, bool passes = true) =>
        Is(json is not null, "json") & passes ? json : null;

    /// <summary>
    /// Returns the outcome as well as passing it to Preconditions.True, so callers can join several
    /// checks. Without a message the compiler fills in the source text of the condition.
    /// </summary>
    private static bool Is(bool condition, [CallerArgumentExpression(nameof(condition))] string message = "") =>
        Preconditions.True(condition, message);
}
