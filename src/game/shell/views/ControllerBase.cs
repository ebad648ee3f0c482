using Tqv.UI.Models;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

/// <summary>Answers the events of a view and keeps it up to date, until it is disposed.</summary>
public abstract class ControllerBase<TModel, TView>(TModel model, TView view) : IDisposable
    where TModel : ModelBase
    where TView : ViewBase
{
    protected readonly TModel model = model;
    protected readonly TView view = view;
    protected bool disposed;

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Override it to take back every handler that the constructor gave away, unless it is disposed already.
    /// </summary>
    protected virtual void Dispose(bool disposing) => disposed = true;
}
