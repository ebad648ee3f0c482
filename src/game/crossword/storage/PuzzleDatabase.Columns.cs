/*
 * Gives the columns of the puzzle table to the code that builds SQL, so that a statement can take
 * its column from a variable or a dictionary key. The member names stand in the SQL as they are
 * and must match the table's.
 */
namespace Tqv.Game.Core.IO;

public sealed partial class PuzzleDatabase
{
    /// <summary>The columns of the table "puzzle".</summary>
    public enum PuzzleColumn
    {
        id = 0,
        source_moniker = 1,
        published_date = 2,
        acquired_datetime_UTC = 3,
        saved_datetime_UTC = 4,
        completed_datetime_UTC = 5,
        title = 6,
        author = 7,
        copyright = 8,
        notepad = 9,
        grid_width = 10,
        grid_height = 11,
        grid_count_white = 12,
        grid_count_filled_correct = 13,
        grid_count_filled_incorrect = 14,
        grid_count_filled_revealed = 15,
        grid_selection = 16,
        timer_elapsed = 17,
        grid_data_size = 18,
        grid_data = 19,
        urn_digest = 20,
        can_auto_check = 21,
        purchased = 22,
        sync_data = 23,
        coin_reward = 24,
        payment_due = 25,
        /// <summary>
        /// Counting goes on from 25, so this is 26 and almost_there_shown is 30.
        /// </summary>
        timer_elapsed_previous,
        hint_reveal_word,
        hint_letter_blast,
        hidden,
        almost_there_shown,
    }
}
