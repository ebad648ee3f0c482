namespace LocalBackend.Puzzles.Making;

/// <summary>The answers of one length, with a set of those that have a certain letter at a certain position.</summary>
internal sealed class AnswersOfLength
{
    private readonly ulong[] sets;

    public AnswersOfLength(int length, Answer[] answers)
    {
        Answers = answers;
        SetLength = BitSets.LengthFor(answers.Length);
        Letters = [.. answers.SelectMany(answer => answer.Text).Select(letter => (byte)(letter - 'A'))];
        sets = new ulong[length * 26 * SetLength];
        for (var index = 0; index < answers.Length; index++)
        for (var position = 0; position < length; position++)
            BitSets.Add(sets.AsSpan(Start(position, answers[index].Text[position] - 'A'), SetLength), index);
    }

    public Answer[] Answers { get; }

    /// <summary>All answers one after the other, with 0 for an A.</summary>
    public byte[] Letters { get; }

    /// <summary>How many numbers a set of these answers takes.</summary>
    public int SetLength { get; }

    public ReadOnlySpan<ulong> With(int position, int letter) => sets.AsSpan(Start(position, letter), SetLength);

    private int Start(int position, int letter) => (position * 26 + letter) * SetLength;
}
