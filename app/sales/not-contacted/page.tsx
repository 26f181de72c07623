import { useEffect } from 'react';
import { useNavigate } from 'react-router';

/** Leads on to the leads' page, in the view of those whom nobody has called. */
export default function NotContactedPage() {
  const navigate = useNavigate();
  useEffect(() => {
    navigate('/crm#notcontacted', { replace: true });
  }, [navigate]);
  return null;
}
