using GameMessages;

namespace Backend;

/// <summary>What the client tells for statistics. These servers keep none, so success is the whole answer.</summary>
sealed class ClientReports : Service
{
    public void Device(HttpRequestUploadClientAndDeviceInfo request) { }
    public void Behaviour(HttpRequestBehaviour request) { }
    public void Event(HttpRequestReportEvent request) { }
}
