using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Base of the screens that sell levels of a pass for diamonds, with the awards that those bring.</summary>
public abstract class PTokenLevelShop : UIEventListener
{
    const int c_Suggested = 5;

    public NumInputWidget m_NumInputWidget;
    public Text m_Diamond;
    public SceneObject m_ConfirmBtn, m_AwardView;
    public PTokenHideAwardItem m_Item;

    /// <summary>When the season ends whose levels are offered.</summary>
    protected int m_End;

    int m_LevelPrice;

    protected int Price => m_LevelPrice * m_NumInputWidget.CurNum;

    public override void OnEnterUI(int param) => m_End = Settings?.pTokenTime?.endDate ?? 0;

    public abstract void RefreshAwardDataView(int num);

    /// <summary>Up to so many levels, each at this price.</summary>
    protected void Offer(int count, int levelPrice)
    {
        m_LevelPrice = levelPrice;
        m_ConfirmBtn.SetActive(count > 0);
        m_NumInputWidget.OnNumChange = null;
        m_NumInputWidget.init(Math.Min(c_Suggested, count), count, 1);
        m_NumInputWidget.OnNumChange = Draw;
        Draw(m_NumInputWidget.CurNum);
    }

    protected static bool CanPay(int price) => ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, price);

    protected static void Paid(string what, int price)
    {
        PlayerInfo?.diamonds -= price;
        OnPlayerInfoChanged.Raise();
        DataAnalytics.Buy(what, 1, price);
    }

    void Draw(int num)
    {
        m_Diamond.Value = StringUtility.FormatAmount(num * m_LevelPrice);
        RefreshAwardDataView(num);
    }
}
