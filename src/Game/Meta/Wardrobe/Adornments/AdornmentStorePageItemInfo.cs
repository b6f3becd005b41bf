namespace Game;

/// <summary>A card of the store, as things stood when its list was made. One without a look holds the place of what is still to come.</summary>
public sealed class AdornmentStorePageItemInfo(Adornment? look)
{
    public readonly Adornment? Look = look;
    public readonly AdornmentType adornmentType = look?.Type ?? AdornmentType.None;
    public readonly int itemID = look?.Id ?? 0, quality = look?.Quality ?? 0, priority = look?.Priority ?? 0, charm = look?.Charm ?? 0;
    public readonly int expirationTimeLeft = look?.TimeLeft ?? 0;
    public readonly bool isOwn = look?.IsOwned ?? false;

    /// <summary>The look has just come to the store.</summary>
    public readonly bool isNew = look is { Type: AdornmentType.Pendant } && LocalPlayerDatabase.IsNewPendant(look.Id);

    /// <summary>The player has just got it.</summary>
    public readonly bool isNewGet = look?.IsUnseen ?? false;
}
