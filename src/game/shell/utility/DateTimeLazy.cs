namespace Tqv.Utility;

/// <summary>A time kept as the text in which it was stored, and read only when somebody asks for it.</summary>
public class DateTimeLazy
{
    private DateTime? referenceDateTime;
    private bool parsed;

    /// <param name="referenceDateTimeString">Empty for no time.</param>
    public DateTimeLazy(string referenceDateTimeString) => ReferenceDateTimeString = referenceDateTimeString;

    public DateTimeLazy(DateTime? referenceDateTime)
    {
        ReferenceDateTimeString = referenceDateTime is { } time ? TimeUtils.DateString(time) : "";
        this.referenceDateTime = referenceDateTime;
        parsed = true;
    }

    public string ReferenceDateTimeString { get; }

    public DateTime? ReferenceDateTime
    {
        get
        {
            if (!parsed && ReferenceDateTimeString != "")
                referenceDateTime = TimeUtils.Parse(ReferenceDateTimeString);
            parsed = true;
            return referenceDateTime;
        }
    }

    public override string ToString() => $"{ReferenceDateTimeString} [Absolute]";
}
