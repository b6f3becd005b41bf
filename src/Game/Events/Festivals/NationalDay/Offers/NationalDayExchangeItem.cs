namespace Game;

/// <summary>An exchange of a holiday, made one at a time.</summary>
public class NationalDayExchangeItem : ExchangeRow
{
    public void OnClickExchange()
    {
        if (NationalDayMicroPayUI.m_MicroPayInfo is { } offers)
            Ownership.AskBefore(m_Awards, this.WhileShown().Guard(() =>
                Exchange(this.WhileShown(), new() { moduleID = offers.exchangeModule, taskID = m_taskID }, NationalDayMicroPayUI.RefreshInfo, null)));
    }
}
