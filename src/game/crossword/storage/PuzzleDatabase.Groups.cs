/*
 * Keeps named groups of puzzles in two tables, one for the names and one for the pairs of group
 * and puzzle. Assigning by name finds or creates the group first and then adds the pairs, while
 * the questions join both tables by name.
 */
namespace Tqv.Game.Core.IO;

/// <summary>Puzzles can belong to groups that have names.</summary>
public sealed partial class PuzzleDatabase
{
    /// <returns>The id of the group.</returns>
    public int GetOrCreatePuzzleGroup(string name) => database.Transact(() => Convert.ToInt32(
        database.SelectScalar($"SELECT id FROM puzzle_group WHERE name = {name}")
        ?? database.SelectScalar($"INSERT INTO puzzle_group (name) VALUES ({name}) RETURNING id")));

    public void AssignPuzzleToGroup(int puzzleId, string name) => AssignPuzzlesToGroup(name, [puzzleId]);

    /// <summary>
    /// Adds nothing when the pair is there already, so assigning twice leaves one row.
    /// </summary>
    public void AssignPuzzleToGroup(int puzzleId, int groupId) => database.Write($"""
        INSERT INTO puzzle_group_member (group_id, puzzle_id) SELECT {groupId}, {puzzleId}
        WHERE NOT EXISTS (SELECT 1 FROM puzzle_group_member WHERE group_id = {groupId} AND puzzle_id = {puzzleId})
        """);

    /// <param name="name">Empty for no group at all.</param>
    public void AssignPuzzlesToGroup(string name, IEnumerable<int> puzzleIds)
    {
        if (name != "")
            database.Transact(() =>
            {
                // The group is created even when puzzleIds is empty; a failure further on takes it
                // back together with the pairs.
                var groupId = GetOrCreatePuzzleGroup(name);
                foreach (var puzzleId in puzzleIds)
                    AssignPuzzleToGroup(puzzleId, groupId);
            });
    }

    /// <summary>
    /// An unknown name gives an empty list, just as a group without puzzles does.
    /// </summary>
    public List<int> GetGroupAssignees(string name) => database.Read(
        $"""
        SELECT puzzle_id FROM puzzle_group_member JOIN puzzle_group ON puzzle_group.id = group_id
        WHERE name = {name} ORDER BY puzzle_id
        """,
        row => row.GetInt32(0));

    public bool IsGroupMember(string name, int puzzleId) => GetGroupAssignees(name).Contains(puzzleId);
}
