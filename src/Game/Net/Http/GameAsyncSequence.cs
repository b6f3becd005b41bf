using Game;

namespace GameMessages;

/// <summary>Steps that each wait for the one before. One that fails ends the sequence.</summary>
public class GameAsyncSequence
{
    /// <summary>Begins a step and returns its handle, or null when it is already done.</summary>
    public delegate GameAsyncCallback? SequenceCallback();

    readonly List<SequenceCallback> m_SequenceList = [];
    GameAsyncCallback m_AsyncCallback = new();
    int m_CurrentIdx;

    public void Add(SequenceCallback step) => m_SequenceList.Add(step);

    public GameAsyncCallback Run(Delegates.VoidCallback? onSuccess = null, Delegates.VoidCallback? onFailure = null)
    {
        m_AsyncCallback = new GameAsyncCallback { onSuccess = onSuccess, onFailure = onFailure };
        m_CurrentIdx = 0;
        InvokeNext();
        return m_AsyncCallback;
    }

    void InvokeNext()
    {
        while (m_CurrentIdx < m_SequenceList.Count)
            if (m_SequenceList[m_CurrentIdx++]() is { } step)
            {
                step.onSuccess += InvokeNext;
                step.onFailure += OnFailure;
                return;
            }
        m_AsyncCallback.onSuccess?.Invoke();
    }

    void OnFailure() => m_AsyncCallback.onFailure?.Invoke();
}
