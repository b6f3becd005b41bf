namespace Game;

/// <summary>Small purchases of the national day, still without content.</summary>
[Unbuilt]
[PerLogin]
public static class NationalDayMicroPayUI
{
    /// <summary>What the page exchanges when it opens next.</summary>
    public static int m_ExchangeType;
}
