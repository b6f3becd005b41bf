namespace Game;

/// <summary>The stages of a guild contest. The value 7 was added later and comes before the others.</summary>
public enum UnionMatchType
{
    None, Preliminary, Knockout27In9, Knockout9In3, Knockout3In1, MatchOver, MatchHide, Knockout81In27,
}
