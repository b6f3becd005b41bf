using GameMessages;

namespace Game;

/// <summary>Asks how many packs of pieces to buy.</summary>
public class VARizaLimitSkinMultiBuyUI : UIEventListener
{
    public Toggle[] m_Toggles;
    public SceneObject m_PacksLimit;
    public DropItemUI m_Tile;
    public Text m_BuyBtn;

    VARizaLimitSkinUI? m_VARizaLimitSkinUI;
    int selIndex;

    static VARizaLimitSkinActivityInfo Row => VARizaLimitSkinUI.Row;
    int Count => Row.buyCounts.ElementAtOrDefault(selIndex);

    public void Show(VARizaLimitSkinUI skinUI) => m_VARizaLimitSkinUI = skinUI;

    public override void OnEnterUI(int param)
    {
        m_PacksLimit.Fill(m_Tile, Row.multiBuyItems);
        foreach ((int i, Toggle option) in m_Toggles.Index())
        {
            option.Owner.SetActive(i < Row.buyCounts.Length);
            foreach (SceneObject look in option.Owner.Children)
                foreach (SceneObject label in look.Children) label.Get<Text>()?.Value = $"{Row.buyCounts.ElementAtOrDefault(i)}次";
        }
        m_Toggles[0].IsOn = true;
        OnToggleChange(0, true);
    }

    public void OnToggleChange(int val, bool isOn)
    {
        if (!isOn) return;
        selIndex = val;
        m_BuyBtn.Value = $"{Count * Row.multiBuyCost}";
    }

    public void OnBuyClick()
    {
        Owner.Get<UIPopup>()!.GoBack();
        m_VARizaLimitSkinUI.IfAlive()?.DoSkinPicesBuy(VARizaLimitSkinUI.MultiPack, Count);
    }
}

/// <summary>The lobby's way to the limited skin, with a red point until it is first pressed, and again when the skin can be had.</summary>
[PerLogin]
public class VARizaLimitSkinEntrance : RecordDoor
{
    static bool hasShownRedpoint;

    VARizaLimitSkinUI.Exchange? m_ExchangeSt;

    protected override OpenModuleType Module => OpenModuleType.VARizaLimitSkinActivity;

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.qqLimitSkinTime, settings.vaRizaSkinGrade);
    protected override bool HasNews(ModuleStatusTip states) => m_ExchangeSt switch
    {
        VARizaLimitSkinUI.Exchange.Ready => true,
        VARizaLimitSkinUI.Exchange.Lacking => !hasShownRedpoint,
        _ => false,
    };
    protected override void Request() => new UIScope(this).SendNoWait(new HttpRequestVARizaLimitSkinActivity(), OnRedpointRefresh);

    protected override void Open()
    {
        hasShownRedpoint = true;
        base.Open();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        new UIScope(this).Listen(ref VARizaLimitSkinUI.OnRedpointRefresh, OnRedpointRefresh);
    }

    void OnRedpointRefresh(HttpResponseVARizaLimitSkinActivity info)
    {
        m_ExchangeSt = (VARizaLimitSkinUI.Exchange)info.exchangeSt;
        RefreshUI();
    }
}
