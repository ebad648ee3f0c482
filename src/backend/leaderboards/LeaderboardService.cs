/*
 * Serves the leaderboard requests and turns the rows that Board reads into JSON. Handlers that
 * change a score get their Board through OwnBoardFrom, which checks the owner; FindPage and
 * FindScores use BoardFrom, and FindBoards goes by Board.FindAll. Ranks are not stored: each is
 * the index of a score in the sorted list from Board.FindScores, so places start at 0. Bad input
 * is refused with a BoardError number, which Say puts into the headers.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using LocalBackend.Identity;
using LocalBackend.Requests;

namespace LocalBackend.Leaderboards;

/// <summary>Keeps one score a player on each board, and tells who stands where. Everybody may look; a score is changed
/// by its player alone.</summary>
internal sealed class LeaderboardService : IService
{
    private const int MaxTextLength = 1000;

    public string Name => "leaderboards";

    /// <summary>
    /// The primary key lets Board replace a score or add to it in place. Board inserts by position,
    /// so the order of the columns must match its VALUES. The index serves the search by player
    /// alone, for which the key is no help as it begins with the board.
    /// </summary>
    public string[] Steps { get; } =
    [
        """
        CREATE TABLE score (
            board TEXT NOT NULL,
            period INTEGER NOT NULL,
            player_id INTEGER NOT NULL,
            score INTEGER NOT NULL,
            extra TEXT NOT NULL,
            tier TEXT NOT NULL,
            changed_at TEXT NOT NULL,
            PRIMARY KEY (board, period, player_id));
        CREATE INDEX score_of_player ON score (player_id);
        """,
    ];

    public void Map(Routes routes)
    {
        var app = $"leaderboards/v2/app/{routes.AppId}/";
        var board = app + "leaderboard/{board}";
        var score = board + "/id/{owner}";
        routes.ForPlayer("GET", board, FindPage);
        routes.ForPlayer("GET", score, FindPage);
        routes.ForPlayer("POST", board + "/ids/get", FindScores);
        routes.ForPlayer("GET", app + "id/{owner}", FindBoards);
        routes.ForPlayerOnce("POST", score, Add);
        foreach (var path in (string[])[score, score + "/period_offset/{offset}"])
        {
            routes.ForPlayerOnce("PUT", path, Set);
            routes.ForPlayerOnce("DELETE", path, Delete);
        }
    }

    /// <summary>
    /// Board errors are known by their first digit, so 323 goes out as ERROR-CODE. A category in
    /// words, such as "pbr.auth.expired", gets the plain error without these headers. BadField is
    /// turned into 301 first.
    /// </summary>
    public Answer Say(Refusal refusal)
    {
        var code = refusal.Category == Refusal.BadField ? BoardError.BadField : refusal.Category;
        var answer = Status.Error(refusal);
        return !char.IsDigit(code[0])
            ? answer
            : answer with
            {
                Headers =
                [
                    ("ERROR-CODE", code), ("ERROR-CATEGORY", "leaderboards"), ("ERROR-MESSAGE", refusal.Message),
                ],
            };
    }

    /// <summary>
    /// Replaces the whole row, so an "extra" or "tier" that is left out becomes empty.
    /// </summary>
    private static Answer Set(Request request, Player player)
    {
        var board = OwnBoardFrom(request, player);
        var fields = request.Fields;
        var score = fields.FindNumber("score") ?? throw Refuse(BoardError.NoScore, "\"score\" must be a whole number.");
        board.Set(request, new(player.Id, score, TextFrom(fields, "extra"), TextFrom(fields, "tier")));

        // The places are read after the write, so the new score is counted and found. Equal scores
        // differ in rank but share a competition rank: with 30, 40, 40 and 50 on a lowest-first
        // board, the second 40 has rank 2 and competition rank 1.
        var place = new JsonObject();
        if (fields.GetFlag("rank"))
            place["rank"] = IndexOf(player.Id, board.FindScores(request));
        if (fields.GetFlag("competition_rank"))
            place["competition_rank"] = board.FindScores(request).FindIndex(each => each.Points == score);
        return Changed(board, player, place);
    }

    /// <summary>
    /// A stored 40 and an "incr" of 5 make 45; without a row, "incr" becomes the score.
    /// "default_tier" counts only for such a new row.
    /// </summary>
    private static Answer Add(Request request, Player player)
    {
        var board = OwnBoardFrom(request, player);
        var fields = request.Fields;
        var points = fields.FindNumber("incr")
            ?? throw Refuse(BoardError.NothingToAdd, "\"incr\" must be a whole number.");
        board.Add(request, new(player.Id, points, TextFrom(fields, "extra"), TextFrom(fields, "default_tier")));
        return Changed(board, player, []);
    }

    private static Answer Delete(Request request, Player player)
    {
        var board = OwnBoardFrom(request, player);
        board.Remove(request, player.Id);
        return Changed(board, player, []);
    }

    private static Answer Changed(Board board, Player player, JsonObject place) =>
        Answer.Data(new JsonObject { [board.Name] = new JsonObject { [$"{player.Id}"] = place } });

    /// <summary>Some places of a board: around a rank, around a player, or from the top.</summary>
    private static Answer FindPage(Request request, Player player)
    {
        var board = BoardFrom(request, request.FindQuery("period_offset"));
        // With a tier, the ranks count within that tier alone.
        var scores = board.FindScores(request, request.FindQuery("tier"));
        int? owner = request.FindPart("owner") is { } named ? PlayerFrom(named) : null;
        // A "rank" wins over the owner, and without either the page starts from the top. An owner
        // without a score gives -1, and so an empty page.
        var middle = PlaceFrom(request, "rank") ?? (owner is null ? 0 : IndexOf(owner, scores));
        var (before, after) = (PlaceFrom(request, "before") ?? 0, PlaceFrom(request, "after") ?? 0);
        var page = new JsonArray();
        // Middle 5, before 2 and after 1 give the ranks 3 to 6. The upper bound is tested by
        // subtracting, because middle + after could overflow with large numbers from the query.
        foreach (var (rank, score) in scores.Index())
            if (middle >= 0 && rank >= middle - before && rank - after <= middle)
            {
                var entry = Describe(score, IsAsked(request, "extra"), withTier: false);
                entry["id"] = $"{score.PlayerId}";
                entry["rank"] = rank;
                page.Add(entry);
            }

        var data = new JsonObject
        {
            [board.Name] = owner is null ? page : new JsonObject { [$"{owner}"] = page },
        };
        if (IsAsked(request, "details"))
            data["metadata"] = new JsonObject
            {
                [board.Name] = new JsonObject { ["is_active"] = true, ["period_number"] = board.Kind.Period },
            };
        return Answer.Data(data);
    }

    private static Answer FindScores(Request request, Player player)
    {
        var fields = request.Fields;
        var board = BoardFrom(request, fields.GetOptionalText("period_offset"));
        // Duplicate ids fall together, and one bad id refuses the whole request. Players without a
        // score are left out of the answer.
        var players = fields.GetTexts("ids").Select(PlayerFrom).ToHashSet();
        var found = new JsonObject();
        foreach (var score in board.FindScores(request).Where(score => players.Contains(score.PlayerId)))
            found[$"{score.PlayerId}"] = Describe(score, fields.GetFlag("extra"), fields.GetFlag("include_tier"));
        return Answer.Data(new JsonObject { [board.Name] = found });
    }

    /// <summary>All boards on which a player stands.</summary>
    private static Answer FindBoards(Request request, Player player)
    {
        var owner = PlayerFrom(request.FindPart("owner")!);
        var found = new JsonObject();
        foreach (var board in Board.FindAll(request, owner))
        {
            var scores = board.FindScores(request);
            // The player is in the list, because FindAll names only boards with a row of this
            // player, and rows are written under the one period of their kind. So the rank can
            // serve as an index.
            var rank = IndexOf(owner, scores);
            var entry = Describe(scores[rank], IsAsked(request, "extra"), IsAsked(request, "details"));
            entry["period_offset"] = 0;
            if (IsAsked(request, "with_rank"))
                entry["rank"] = rank;
            if (IsAsked(request, "details"))
                entry["bucket"] = "";
            found[board.Name] = new JsonArray(entry);
        }
        return Answer.Data(new JsonObject { [$"{owner}"] = found });
    }

    private static JsonObject Describe(Score score, bool withExtra, bool withTier)
    {
        var entry = new JsonObject { ["score"] = score.Points };
        if (withExtra)
            entry["extra"] = score.Extra;
        if (withTier)
            entry["tier"] = score.Tier;
        return entry;
    }

    private static int IndexOf(int? playerId, List<Score> scores) =>
        scores.FindIndex(score => score.PlayerId == playerId);

    /// <summary>
    /// The offset is compared as text: only a missing one or exactly "0" will do, and "00" is
    /// refused.
    /// </summary>
    private static Board BoardFrom(Request request, string? periodOffset)
    {
        var name = PlainName.Check(request.FindPart("board")!);
        var kind = BoardKind.Find(name) ?? throw Refuse(BoardError.UnknownKind, "There is no such kind of board.");
        return periodOffset is null or "0"
            ? new Board(name, kind)
            : throw Refuse(BoardError.OtherPeriod, "This board has the present period alone.");
    }

    /// <summary>
    /// The owner is checked first, so another player's id gives 108 even where the board is
    /// unknown.
    /// </summary>
    private static Board OwnBoardFrom(Request request, Player player) =>
        PlayerFrom(request.FindPart("owner")!) == player.Id
            ? BoardFrom(request, request.FindPart("offset"))
            : throw Refuse(BoardError.OtherPlayer, "A score is changed by its player alone.");

    private static int PlayerFrom(string id) =>
        Player.ReadId(id) ?? throw Refuse(BoardError.BadPlayerId, "A player id is a number.");

    /// <summary>
    /// A missing text becomes empty and not null, since the columns are NOT NULL and Board.Add
    /// takes an empty extra as none given. 1000 characters pass, 1001 do not.
    /// </summary>
    private static string TextFrom(Fields fields, string name) =>
        fields.GetOptionalText(name) is not { } text ? ""
        : text.Length <= MaxTextLength ? text
        : throw Refuse(BoardError.TooLongText, $"\"{name}\" has at most {MaxTextLength} characters.");

    /// <summary>
    /// NumberStyles.None allows digits alone, so "-1" and "+1" are refused, as is a number above
    /// 2147483647. Null means that the query has no such part, and the caller picks the default.
    /// </summary>
    private static int? PlaceFrom(Request request, string name) =>
        request.FindQuery(name) is not { } text ? null
        : int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var place) ? place
        : throw Refuse(BoardError.BadPlace, $"\"{name}\" must be a whole number from 0 on.");

    /// <summary>
    /// The case counts: "true" or "1" is taken as no.
    /// </summary>
    private static bool IsAsked(Request request, string name) => request.FindQuery(name) == "True";

    private static Refusal Refuse(string code, string message) => new(400, code, message);
}
