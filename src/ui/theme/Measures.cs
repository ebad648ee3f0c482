namespace Norvo.UI;

/// <summary>Distances and corners, in units of the canvas.</summary>
public static class Measures
{
    public const float Space1 = 8;
    public const float Space2 = 16;
    public const float Space3 = 24;
    public const float Space4 = 32;
    public const float Space5 = 48;
    public const float Space6 = 64;

    public const float BoxCorner = 10;
    public const float KeyCorner = 18;
    public const float FieldCorner = 22;
    public const float RowCorner = 28;
    public const float CardCorner = 36;
    public const float LargeCardCorner = 40;
    public const float PopupCorner = 48;

    /// <summary>Of the line around the control that has the keyboard's focus.</summary>
    public const float FocusWidth = 4;

    /// <summary>Between the control and that line.</summary>
    public const float FocusGap = 4;
}

/// <summary>Seconds that motions take.</summary>
public static class Motion
{
    public const double ScreenSlide = 0.22;
    public const double FadeIn = 0.22;
    public const double FadeOut = 0.11;
    public const double Popup = 0.14666666;
    public const float PopupFrom = 0.7f;
    public const double Backdrop = 0.15;
    public const double Tint = 0.1;
    public const double Knob = 0.15;
    public const double Bar = 0.3;
    public const double Star = 0.35;
    public const double ToastFade = 0.2;
    public const double TextFade = 0.2;
    public const double ToastStay = 3;
    public const float SpinnerDegreesPerSecond = 300;
}
