using GameMessages;

namespace Game;

/// <summary>The exchange for what a holiday's offers bring. It asks again whenever the offers' state is new.</summary>
public class NationalDayExchangeUI : Component
{
    public SceneObject m_List;
    public NationalDayExchangeItem m_Row;

    protected override void OnEnabled() => this.WhileShown().Follow(ref NationalDayMicroPayUI.m_Refresh, RefreshExchangeInfo);

    void RefreshExchangeInfo()
    {
        if (NationalDayMicroPayUI.m_MicroPayInfo is not { } offers) return;
        this.RenewScope().Send(new HttpRequestExchangeTaskActivityInfos { moduleID = offers.exchangeModule },
            answer => m_List.Fill(m_Row, answer.infoList, static (row, task) => row.SetTaskInfo(task)));
    }
}
