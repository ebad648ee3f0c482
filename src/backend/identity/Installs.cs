/*
 * Stores and finds the rows of devices. Create runs for a new account; later Find turns the id in
 * a request into an Install, and NoteVisit records when and with which client it came.
 */
using System.Security.Cryptography;
using LocalBackend.Data;
using LocalBackend.Requests;

namespace LocalBackend.Identity;

/// <summary>Knows the devices.</summary>
internal static class Installs
{
    /// <summary>
    /// The secret is 64 hex digits, that is 32 random bytes.
    /// </summary>
    public static Install Create(Request request, int player)
    {
        var secret = RandomNumberGenerator.GetHexString(64, lowercase: true);
        return request.Data.Query(
            $"INSERT INTO install (player_id, secret, created) VALUES ({player}, {secret}, {request.Now}) RETURNING id",
            row => new Install(row.GetInt64(0), player, secret))[0];
    }

    /// <summary>Null if there is none, or its player's account is deleted.</summary>
    public static Install? Find(Transaction data, long id) => data.Query(
        $"""
        SELECT player_id, secret FROM install JOIN player ON player.id = player_id
        WHERE install.id = {id} AND deleted IS NULL
        """,
        row => new Install(id, row.GetInt32(0), row.GetString(1))).SingleOrDefault();

    /// <summary>
    /// Both texts are overwritten at each visit, so one that the device leaves out replaces the
    /// earlier one with null.
    /// </summary>
    public static void NoteVisit(Request request, Install install)
    {
        var device = request.Fields.GetObject("custom_attributes");
        request.Data.Execute(
            $"""
            UPDATE install SET last_seen = {request.Now},
                client_id = {device.GetOptionalText("request.client.client_id")},
                app_version = {device.GetOptionalText("request.client.appversion")}
            WHERE id = {install.Id}
            """);
    }
}
