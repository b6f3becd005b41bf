using GameMessages;

namespace Game;

/// <summary>How far a friendship has come within its level.</summary>
public readonly record struct FriendshipLevel(int Value)
{
    public static FriendshipLevel Of(PlayerPublicInfo? info) => new(LocalDataCenter.GetParam(info, PublicParamType.FriendshipValue));

    /// <summary>What the next level still takes.</summary>
    public int Missing => LocalResources.GetFriendshipNextValue(Value);
    public bool IsTop => Missing < 0;
    public float Share => IsTop ? 1 : (float)Gained / (Gained + Missing);

    /// <summary>Empty for the player alone: nobody is their own friend.</summary>
    public string Progress => Value < 0 ? "" : IsTop ? StringUtility.FormatAmount(Value) : $"{Gained}/{Gained + Missing}";

    int Gained => Value - LocalResources.GetFriendshipNowLevelValue(Value);
}
