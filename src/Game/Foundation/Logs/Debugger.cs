/*
 * Filters messages by level and hands the rest to Engine.Log. Each call compares DebugLevel with
 * its own rank; for interpolated strings the compiler picks the overload taking Text, whose
 * constructor asks the rank first. DebugLevel is one static field, so a change takes effect
 * everywhere from the next message.
 */
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// The game's own words on their way to the engine's log. A text given as an interpolated string is only put
/// together when its level is on, so a silent message costs a comparison.
/// </summary>
public static class Debugger
{
    /// <summary>A threshold: messages of a lower rank are silent.</summary>
    public enum Level { NONE = 0, NORMAL = 1, WARNING = 2, ERROR = 3 }

    /// <summary>
    /// At WARNING, Log is silent while LogWarning and LogError write. NONE silences nothing, as it
    /// ranks lowest.
    /// </summary>
    public static Level DebugLevel = Level.NORMAL;

    public static bool IsNormalLevel => DebugLevel < Level.WARNING;
    public static bool IsWarningLevel => DebugLevel < Level.ERROR;

    public static void Log(object? messsage, object? context = null)
    {
        if (IsNormalLevel) Engine.Log.Normal(Line(messsage, context));
    }

    public static void Log(Text<NormalRank> messsage, object? context = null)
    {
        // Text was filled only if the level was on. ToStringAndClear also gives back its pooled
        // buffer, so it may be called just once.
        if (IsNormalLevel) Engine.Log.Normal(Line(messsage.ToStringAndClear(), context));
    }

    public static void LogWarning(object? messsage, object? context = null)
    {
        if (IsWarningLevel) Engine.Log.Warning(Line(messsage, context));
    }

    public static void LogWarning(Text<WarningRank> messsage, object? context = null)
    {
        if (IsWarningLevel) Engine.Log.Warning(Line(messsage.ToStringAndClear(), context));
    }

    /// <summary>
    /// Has no Text overload, so an interpolated message is put together before the level is
    /// checked.
    /// </summary>
    public static void LogError(object? messsage, object? context = null)
    {
        if (DebugLevel <= Level.ERROR) Engine.Log.Error(Line(messsage, context));
    }

    static string Line(object? message, object? context) => context == null ? $"{message}" : $"{message} ({context})";

    /// <summary>
    /// Static, so that Text can ask its type argument for the level without an instance.
    /// </summary>
    public interface IRank { static abstract bool IsOn { get; } }
    public readonly struct NormalRank : IRank { public static bool IsOn => IsNormalLevel; }
    public readonly struct WarningRank : IRank { public static bool IsOn => IsWarningLevel; }

    [InterpolatedStringHandler]
    public ref struct Text<TRank> where TRank : IRank
    {
        DefaultInterpolatedStringHandler m_Text;

        public Text(int literalLength, int formattedCount, out bool isOn)
        {
            // When this is false, the compiler's code skips the Append calls and doesn't evaluate
            // the values in the braces. Those expressions must therefore have no side effects that
            // the game relies on.
            isOn = TRank.IsOn;
            if (isOn) m_Text = new DefaultInterpolatedStringHandler(literalLength, formattedCount);
        }

        /// <summary>
        /// The compiler finds the Append methods by name and signature, so neither may change
        /// freely.
        /// </summary>
        public void AppendLiteral(string text) => m_Text.AppendLiteral(text);
        public void AppendFormatted<T>(T value) => m_Text.AppendFormatted(value);
        public void AppendFormatted<T>(T value, string? format) => m_Text.AppendFormatted(value, format);
        internal string ToStringAndClear() => m_Text.ToStringAndClear();
    }
}
