namespace Game;

/// <summary>The stages of the guilds' contest. <see cref="Knockout81In27"/> is the first round of the knockout, though its number is the highest.</summary>
public enum UnionMatchType
{
    None, Preliminary, Knockout27In9, Knockout9In3, Knockout3In1, MatchOver, MatchHide, Knockout81In27,
}
