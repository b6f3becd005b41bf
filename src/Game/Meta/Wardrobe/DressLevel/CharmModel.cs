namespace Game;

/// <summary>How much of the dress value of one kind of look a player has, of what is still sold and of what no longer is.</summary>
public class CharmModel(DressLevelGuidInfo info)
{
    const int c_Thresholds = 3;

    public int currentCharmNormal, currentCharmOp, totalCharm, totalCharmOp;

    /// <summary>This is the kind that is recommended.</summary>
    public bool emergency;

    public DressLevelGuidInfo Info => info;
    public int Owned => currentCharmNormal + currentCharmOp;

    public float charmProgress
    {
        get
        {
            float onSale = info.Weights is [var first, ..] ? Math.Clamp(first, 0, 1) : 1;
            float offSale = info.Weights is [_, var second, ..] ? Math.Clamp(second, 0, 1 - onSale) : 0;
            return onSale * currentCharmNormal / Math.Max(totalCharm, 1) + offSale * currentCharmOp / Math.Max(totalCharmOp, 1);
        }
    }

    /// <summary>From 1, the poorest, to 4.</summary>
    public int charLevel => 1 + info.TipLevels.Take(c_Thresholds).TakeWhile(percent => percent <= charmProgress * 100).Count();

    public int charState => emergency && charLevel == 1 ? 0 : charLevel;

    public void Count(int charm, bool owned, bool soldOut = false)
    {
        (soldOut ? ref totalCharmOp : ref totalCharm) += charm;
        if (owned) (soldOut ? ref currentCharmOp : ref currentCharmNormal) += charm;
    }
}
