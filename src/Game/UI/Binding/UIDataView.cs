using Game;
using GameMessages;

namespace LightUI;

/// <summary>Base of lists with pagination, which show data-bound rows and ask for them page by page.</summary>
public abstract class UIDataView : UIEventListener
{
    public enum EnterMode { ResetContentPosition, KeepState }

    public UITemplateInitiator m_TemplateInitiator;
    public int m_NumPerPage = 20;
    public EnterMode m_EnterMode;

    /// <summary>Asks the owner for the rows from a first index to a last one, both counted.</summary>
    [NonSerialized] public Action<int, int>? OnRequestData;

    UIScope? m_Loading;

    /// <summary>
    /// Send the request for a page through this. It ends when a page has come, another is asked for, the list is emptied or the screen
    /// is closed, so an answer that comes late or twice is dropped.
    /// </summary>
    public UIScope Loading => m_Loading ??= new UIScope(this);

    /// <summary>Empties the list, which from now on fetches its pages itself.</summary>
    /// <param name="request">Makes the request for the rows from a first index to a last one.</param>
    /// <param name="rowsOf">Finds the rows in an answer.</param>
    public void Load<T>(Func<int, int, HttpRequestBase<T>> request, Func<T, CommonDataCollection.ArrayWrapper> rowsOf) where T : HttpResponseBase, new()
    {
        ClearItems();
        OnRequestData = (start, end) => Loading.Send(request(start, end), answer => TakePage(start, rowsOf(answer)));
    }

    public abstract void ClearItems();

    public override void OnExitUI() => EndLoading();

    protected abstract void TakePage(int start, CommonDataCollection.ArrayWrapper rows);

    protected virtual void EndLoading()
    {
        m_Loading?.End();
        m_Loading = null;
    }
}
