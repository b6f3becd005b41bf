namespace Game;

public static class PaidCoins
{
    /// <summary>Lets the coins that something has just cost float away.</summary>
    public static void ShowPaid(this Component payer, SceneObject? template, SceneObject place, int coins)
    {
        if (template?.Copy(place) is not { } cost) return;
        cost.GetBelow<Text>()?.Value = $"-{coins}";
        payer.After(1, cost.Destroy);
    }
}
