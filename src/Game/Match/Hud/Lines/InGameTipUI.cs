namespace Game;

/// <summary>A small banner over the arena. Once it praises the first new skin that a player wears in free play.</summary>
public class InGameTipUI : Component, IHudExample
{
    const float c_NewSkinSeconds = 4;

    public static InGameTipUI? Inst { get => field.IfAlive(); private set; }

    public SceneObject m_TipObj;
    public Text m_TipText;

    /// <summary>Without a time it stays until it is hidden.</summary>
    public void ShowTip(string text, float showTime)
    {
        InGameSlogans.TakeBottom(showTime);
        m_TipObj.SetActive(true);
        m_TipText.Value = text;
        this.Cancel(HideTip);
        if (showTime > 0) this.After(showTime, HideTip);
    }

    public void HideTip() => m_TipObj.SetActive(false);

    void IExample.ShowExample() => ShowTip(Localization.InGame_NewSkin, 0);

    protected override void OnCreated() => Inst = this;

    protected override void OnStart()
    {
        if (GameRuntimeMP.WitnessMode || !GameRuntimeMP.SingleMode && !GameRuntimeSP.IsSingleFree) return;
        if (LocalPlayerDatabase.PlayerInfo?.currentSkin is not { skinID: not SkinItems.FirstSkin }) return;
        if (NewPlayerGuideManager.GetMarkTimes(GuideType.InGame_NewSkin) > 0) return;
        ShowTip(Localization.InGame_NewSkin, c_NewSkinSeconds);
        NewPlayerGuideManager.SetMark(GuideType.InGame_NewSkin);
    }
}
