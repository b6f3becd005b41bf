namespace Game;

/// <summary>A number on the lobby, such as that of new fans. It is hidden while it is 0.</summary>
public class LobbyStatusTipContainer : Component
{
    public Text? mText;

    /// <summary>{0} is the number.</summary>
    public string mTextFormat = "{0}";

    [NonSerialized] public int mCount;
    [NonSerialized] public Vector3 originScale;

    public bool active => mCount > 0;

    /// <summary>Adds to the number.</summary>
    public void SetNumber(int num)
    {
        TakeScale();
        mCount += num;
        Refresh();
        Owner.ScaleTo(originScale, .4f).Ease(Ease.OutBack);
    }

    public void Clear()
    {
        mCount = 0;
        Refresh();
    }

    /// <summary>The player has seen it.</summary>
    public void CloseTip()
    {
        LocalPlayerDatabase.RefreshRelationCount();
        LocalPlayerDatabase.RefreshFollowList();
        Clear();
    }

    protected override void OnStart() => TakeScale();

    void TakeScale()
    {
        if (originScale == Vector3.Zero) originScale = Owner.Scale;
    }

    void Refresh()
    {
        Owner.SetActive(active);
        mText?.Value = StringUtility.Format(mTextFormat, StringUtility.FormatAmount(mCount));
        ModuleStatusTip.Inst?.MakeRoom();
    }
}
