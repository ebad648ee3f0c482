/*
 * Fill seeds depth 0 with the allowed answers of each slot and lets Settle narrow them; Search
 * then guesses one slot at a time, each guess in a copy of the state one depth further down.
 * Candidates are bits and the open letters of a square a 26-bit mask, and each narrows the other
 * through the crossings. Search may only read a state that Settle has accepted: there, a slot that
 * is not placed has at least two candidates. The step budget and the trouble counts are shared by
 * all depths.
 */
using System.Numerics;

namespace LocalBackend.Puzzles.Making;

/// <summary>Fills a grid: takes the slot with the fewest candidates, tries the best of them, and carries the
/// consequences through all crossings until nothing changes.</summary>
internal sealed class Filler
{
    /// <summary>After so many failures at one place the fault lies further up.</summary>
    private const int Tries = 4;

    private readonly Pattern pattern;
    private readonly FillingRules rules;
    private readonly Dice dice;
    /// <summary>
    /// The answers of each slot's length. A bit in a slot's candidates is an index into this list,
    /// not the answer's number.
    /// </summary>
    private readonly AnswersOfLength[] answers;

    /// <summary>Where the candidates of each slot begin in those of all slots.</summary>
    private readonly int[] begins;

    /// <summary>For each square its two slots and the position in each.</summary>
    private readonly (int Slot, int Position)[][] meetings;
    /// <summary>
    /// One state per depth, made on first use and overwritten by later tries at that depth, which
    /// so need no new arrays.
    /// </summary>
    private readonly State?[] states;

    /// <summary>How often each slot was left without a candidate. The search goes to such slots first.</summary>
    private readonly int[] troubles;
    private int steps;

    public Filler(AnswerList list, Pattern pattern, FillingRules rules, Dice dice)
    {
        (this.pattern, this.rules, this.dice) = (pattern, rules, dice);
        answers = [.. pattern.Slots.Select(slot => list.OfLength(slot.Length))];
        // Running totals: sets of 3, 5 and 2 blocks begin at 0, 3 and 8, and the extra last entry,
        // 10, is the length of the whole array.
        begins = new int[answers.Length + 1];
        for (var slot = 0; slot < answers.Length; slot++)
            begins[slot + 1] = begins[slot] + answers[slot].SetLength;
        meetings = [.. Enumerable.Range(0, pattern.Squares).Select(square => pattern.Slots
            .Select((slot, index) => (Slot: index, Position: Array.IndexOf(slot.Squares, square)))
            .Where(meeting => meeting.Position >= 0).ToArray())];
        states = new State?[answers.Length + 1];
        troubles = new int[answers.Length];
    }

    /// <summary>An answer for each slot of the pattern, or none if that takes more than a number of steps.</summary>
    public Answer[]? Fill(int steps)
    {
        this.steps = steps;
        var first = StateAt(0);
        // All 26 letters are open at first, and every slot is marked so that the first Settle
        // visits each of them.
        Array.Fill(first.Letters, (1u << 26) - 1);
        Array.Fill(first.IsChanged, true);
        for (var slot = 0; slot < answers.Length; slot++)
        {
            var candidates = Candidates(first, slot);
            for (var index = 0; index < answers[slot].Answers.Length; index++)
            {
                if (rules.Allows(answers[slot].Answers[index], slot))
                    BitSets.Add(candidates, index);
            }
        }
        // Search only returns a state in which every slot is placed, so the first bit of a slot is
        // its sole candidate.
        return Settle(first) && Search(0) is { } last
            ? [.. answers.Select((each, slot) => each.Answers[BitSets.First(Candidates(last, slot))])]
            : null;
    }

    /// <summary>
    /// Null does not prove that the grid cannot be filled: it also comes from spent steps or from
    /// too many failures, here or further down.
    /// </summary>
    private State? Search(int depth)
    {
        var state = StateAt(depth);
        var next = StateAt(depth + 1);
        for (var failures = 0; ; failures++)
        {
            var slot = HardestSlot(state);
            if (slot < 0)
                return state;
            // Each candidate tried costs one step, at whatever depth. The fifth pass ends here
            // before it takes one.
            if (failures == Tries || steps-- <= 0)
                return null;
            var best = BestCandidate(state, slot);
            // Overwrites what a failed try left in next, while state stays untouched for the
            // following candidate.
            next.CopyFrom(state);
            Candidates(next, slot).Clear();
            BitSets.Add(Candidates(next, slot), best);
            next.IsChanged[slot] = true;
            if (Settle(next) && Search(depth + 1) is { } last)
                return last;

            // Strikes the failed candidate here and carries that through the crossings. If a slot
            // runs empty, nothing at this depth can help and an earlier choice has to change.
            BitSets.Remove(Candidates(state, slot), best);
            state.IsChanged[slot] = true;
            if (!Settle(state))
                return null;
        }
    }

    private State StateAt(int depth) => states[depth] ??= new State(begins[^1], answers.Length, pattern.Squares);

    private int HardestSlot(State state)
    {
        var hardest = -1;
        var fewest = int.MaxValue;
        for (var slot = 0; slot < answers.Length; slot++)
        {
            if (state.IsPlaced[slot])
                continue;
            // Past troubles divide the count: 30 candidates with 2 troubles give 30000 / 3 =
            // 10000, the same as 10 candidates with none. The factor 1000 saves the fraction from
            // whole-number division; on a tie the lower slot wins.
            var count = BitSets.Count(Candidates(state, slot)) * 1000 / (1 + troubles[slot]);
            if (count < fewest)
                (hardest, fewest) = (slot, count);
        }
        return hardest;
    }

    /// <summary>The candidate that is worth most: by its own value, by chance, and by how many crossing words it leaves
    /// possible.</summary>
    private int BestCandidate(State state, int slot)
    {
        var squares = pattern.Slots[slot].Squares;
        Span<int> room = stackalloc int[squares.Length * 26];
        for (var position = 0; position < squares.Length; position++)
        {
            var (crossing, crossingPosition) = Crossing(squares[position], slot);
            // A placed crossing has fixed the letter for all candidates alike, so leaving its room
            // at 0 does not change their order.
            if (state.IsPlaced[crossing])
                continue;
            // Clearing the lowest set bit each time visits just the letters still open.
            for (var open = state.Letters[squares[position]]; open != 0; open &= open - 1)
            {
                var letter = BitOperations.TrailingZeroCount(open);
                room[position * 26 + letter] = Logarithm(BitSets.CountOfBoth(
                    Candidates(state, crossing), answers[crossing].With(crossingPosition, letter)));
            }
        }

        var best = -1;
        var most = int.MinValue;
        var letters = answers[slot].Letters;
        // Relies on answers of one length having consecutive numbers, so that a candidate's index
        // counts from the first of them.
        var values = rules.Values.AsSpan(answers[slot].Answers[0].Number);
        var candidates = Candidates(state, slot);
        for (var block = 0; block < candidates.Length; block++)
        for (var bits = candidates[block]; bits != 0; bits &= bits - 1)
        {
            var index = block * 64 + BitOperations.TrailingZeroCount(bits);
            // One draw per candidate, in ascending order. Another order or number of draws would
            // change which grid a seed leads to.
            var worth = values[index] + dice.Next(rules.Chance);
            for (var position = 0; position < squares.Length; position++)
                worth += room[position * 26 + letters[index * squares.Length + position]];
            if (worth > most)
                (best, most) = (index, worth);
        }
        return best;
    }

    /// <summary>Narrows candidates and letters by each other until nothing changes. False when a slot has no
    /// candidate left.</summary>
    private bool Settle(State state)
    {
        // Ends because candidates and letters are only ever removed here, and a slot is marked
        // again only after such a removal.
        for (var slot = Array.IndexOf(state.IsChanged, true); slot >= 0; slot = Array.IndexOf(state.IsChanged, true))
        {
            state.IsChanged[slot] = false;
            var count = BitSets.Count(Candidates(state, slot));
            if (count == 0)
            {
                troubles[slot]++;
                // The state stays half narrowed, so the caller has to give it up or copy over it.
                Array.Clear(state.IsChanged);
                return false;
            }
            if (count == 1 && !state.IsPlaced[slot])
                Place(state, slot);
            NarrowCrossings(state, slot);
        }
        return true;
    }

    /// <summary>A placed answer bars itself and its rivals from all other slots.</summary>
    private void Place(State state, int placed)
    {
        state.IsPlaced[placed] = true;
        var answer = answers[placed].Answers[BitSets.First(Candidates(state, placed))];
        foreach (var rival in rules.Rivals(answer))
        for (var slot = 0; slot < answers.Length; slot++)
        {
            if (slot == placed || pattern.Slots[slot].Length != rival.Length)
                continue;
            // Turns the number into an index within the length: with a first number of 1200, rival
            // 1207 is bit 7.
            var index = rival.Number - answers[slot].Answers[0].Number;
            var candidates = Candidates(state, slot);
            // Only a slot that really loses a candidate is marked, which spares Settle needless
            // visits.
            if (!BitSets.Has(candidates, index))
                continue;
            BitSets.Remove(candidates, index);
            state.IsChanged[slot] = true;
        }
    }

    /// <summary>
    /// Letters that no candidate of this slot has any more are closed in their square, and the
    /// crossing slot loses the answers that need them there.
    /// </summary>
    private void NarrowCrossings(State state, int slot)
    {
        var squares = pattern.Slots[slot].Squares;
        Span<uint> letters = stackalloc uint[squares.Length];
        FindLetters(state, slot, letters);
        for (var position = 0; position < squares.Length; position++)
        {
            var square = squares[position];
            var gone = state.Letters[square] & ~letters[position];
            if (gone == 0)
                continue;
            state.Letters[square] &= letters[position];
            var (crossing, crossingPosition) = Crossing(square, slot);
            var others = Candidates(state, crossing);
            for (; gone != 0; gone &= gone - 1)
            {
                var without = answers[crossing].With(crossingPosition, BitOperations.TrailingZeroCount(gone));
                for (var index = 0; index < others.Length; index++)
                    others[index] &= ~without[index];
            }
            state.IsChanged[crossing] = true;
        }
    }

    /// <summary>The letters that the candidates of a slot have at each position.</summary>
    private void FindLetters(State state, int slot, Span<uint> letters)
    {
        var candidates = Candidates(state, slot);
        // With many candidates it is cheaper to test whole sets against each open letter; with 64
        // or fewer, the letters of each are read directly.
        if (BitSets.Count(candidates) > 64)
        {
            for (var position = 0; position < letters.Length; position++)
            for (var open = state.Letters[pattern.Slots[slot].Squares[position]]; open != 0; open &= open - 1)
            {
                // open & ~(open - 1) is the lowest set bit: 10100 in binary gives 00100, the
                // letter just tested.
                if (BitSets.Overlap(candidates, answers[slot].With(position, BitOperations.TrailingZeroCount(open))))
                    letters[position] |= open & ~(open - 1);
            }
            return;
        }
        for (var block = 0; block < candidates.Length; block++)
        for (var bits = candidates[block]; bits != 0; bits &= bits - 1)
        {
            // Letters of all answers lie one after another, so in a slot of 5, candidate 3 begins
            // at 15.
            var first = (block * 64 + BitOperations.TrailingZeroCount(bits)) * letters.Length;
            for (var position = 0; position < letters.Length; position++)
                letters[position] |= 1u << answers[slot].Letters[first + position];
        }
    }

    /// <summary>
    /// Needs every white square to lie in both an Across and a Down slot.
    /// </summary>
    private (int Slot, int Position) Crossing(int square, int slot) =>
        meetings[square][0].Slot == slot ? meetings[square][1] : meetings[square][0];

    private Span<ulong> Candidates(State state, int slot) =>
        state.Candidates.AsSpan(begins[slot], begins[slot + 1] - begins[slot]);

    /// <summary>64 times the binary logarithm of <paramref name="count"/> + 1, in whole numbers: they are the same on
    /// every machine.</summary>
    private static int Logarithm(int count)
    {
        // Exact at powers of two and a straight line between them: counts 0, 1, 2 and 3 give 0,
        // 64, 96 and 128.
        var power = BitOperations.Log2((uint)count + 1);
        return (power - 1) * 64 + ((count + 1) * 64 >> power);
    }

    /// <summary>What is known at one depth of the search.</summary>
    private sealed class State(int setLength, int slots, int squares)
    {
        public readonly ulong[] Candidates = new ulong[setLength];
        /// <summary>
        /// Bit 0 is the first letter and bit 25 the last.
        /// </summary>
        public readonly uint[] Letters = new uint[squares];
        public readonly bool[] IsPlaced = new bool[slots];
        /// <summary>
        /// Marks the slots whose crossings Settle has yet to check; none is left once it returns.
        /// </summary>
        public readonly bool[] IsChanged = new bool[slots];

        public void CopyFrom(State other)
        {
            other.Candidates.CopyTo(Candidates, 0);
            other.Letters.CopyTo(Letters, 0);
            other.IsPlaced.CopyTo(IsPlaced, 0);
            other.IsChanged.CopyTo(IsChanged, 0);
        }
    }
}
